/** What the interface says. The stories name things in English, and find them in the phone's language too. */
import type { Bundle } from './modules';

interface Library {
  t(key: string, values?: object): unknown;
}

const meanings = new Map<string, Set<string>>();
const found = new Map<string, readonly string[]>();

/** Notes what each text that the app looks up says in English. Call it before the bundle runs. */
export const followTexts = (bundle: Bundle): void =>
  bundle.amend<Library>('i18n', (library) => {
    const { t } = library;
    library.t = (key, values) => {
      const text = String(t(key, values));
      const meaning = String(t(key, { ...values, lng: 'en' }));
      const known = meanings.get(text) ?? new Set();
      if (!known.has(meaning)) found.clear();
      meanings.set(text, known.add(meaning));
      return text;
    };
  });

export const isOfInterface = (text: string): boolean => meanings.has(text);

function translate(text: string): readonly string[] {
  const whole = meanings.get(text);
  if (whole) return [...whole];
  const parts = [...meanings.keys()].filter((said) => said.length > 3 && text.includes(said));
  const [longest] = parts.sort((first, second) => second.length - first.length);
  if (!longest) return [text];
  const start = text.indexOf(longest);
  return inEnglishTogether([text.slice(0, start), longest, text.slice(start + longest.length)]);
}

/** All that texts can mean as one. */
export const inEnglishTogether = (texts: readonly string[]): readonly string[] =>
  texts.reduce<readonly string[]>(
    (wholes, text) => wholes.flatMap((whole) => inEnglish(text).map((meaning) => whole + meaning)),
    [''],
  );

/** Its meanings, or itself where it is none of the interface's; some of those stand in a longer text. */
export function inEnglish(text: string): readonly string[] {
  const known = found.get(text) ?? translate(text);
  found.set(text, known);
  return known;
}
