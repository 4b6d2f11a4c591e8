import type { TranslationGroup } from './table';

/** What the date formatting fills in; the phrases for one unit have nothing to fill. */
const TIME_FORMATS: Readonly<Record<string, string>> = {
  'relativeTime.future': '%s',
  'relativeTime.past': '%s',
  'relativeTime.ss': '%d',
  'relativeTime.mm': '%d',
  'relativeTime.hh': '%d',
  'relativeTime.dd': '%d',
  'relativeTime.MM': '%d',
  'relativeTime.yy': '%d',
};

const PLURAL = '_plural';
const singularOf = (path: string) => (path.endsWith(PLURAL) ? path.slice(0, -PLURAL.length) : path);

/** Every text by its path; whatever is neither a text nor a group stands as it is. */
export function flatten(group: object, prefix = ''): Map<string, unknown> {
  const entries = Object.entries(group).flatMap(([key, value]: [string, unknown]) => {
    // A key with a point would pass for a group and its text.
    const path = prefix + (key.includes('.') ? JSON.stringify(key) : key);
    const isGroup = typeof value === 'object' && value !== null && !Array.isArray(value);
    return isGroup && Object.keys(value).length > 0
      ? [...flatten(value, `${path}.`)]
      : [[path, value] as const];
  });
  return new Map(entries);
}

/** The keys that a table with these gaps should hold. */
export const expectedKeys = (reference: TranslationGroup, gaps: readonly string[]): string[] =>
  [...flatten(reference).keys()].filter(
    (path) => !gaps.some((gap) => path === gap || path.startsWith(`${gap}.`)),
  );

/** What is wrong with a table that should hold the reference's keys but the gaps; one line for each fault. */
export function findFaults(
  table: TranslationGroup,
  reference: TranslationGroup,
  gaps: readonly string[],
): string[] {
  const texts = flatten(table);
  const references = flatten(reference);
  const expected = expectedKeys(reference, gaps);
  const missing = expected.filter((path) => !texts.has(path)).map((path) => `${path}: missing`);
  const known = new Set(expected);
  return [
    ...missing,
    ...[...texts].flatMap(([path, text]) => {
      if (!known.has(path)) return [`${path}: not a key of this table`];
      if (typeof text !== 'string') return [`${path}: neither a text nor a group of texts`];
      const alone = !texts.has(singularOf(path)) && !gaps.includes(singularOf(path));
      return [
        ...(alone ? [`${path}: a plural without its singular`] : []),
        ...findTextFaults(path, text, references.get(path)),
      ];
    }),
  ];
}

const namesIn = (text: unknown): string =>
  Array.from(String(text).matchAll(/\{\{(\w+)\}\}/g), ([, name]) => name)
    .sort()
    .join();

function findTextFaults(path: string, text: string, reference: unknown): string[] {
  const faults: string[] = [];
  if (text.trim() === '') faults.push(`${path}: empty`);

  const [names, wanted] = [text, reference].map(namesIn);
  if (names !== wanted) faults.push(`${path}: placeholders "${names}" in place of "${wanted}"`);
  if (/[{}]/.test(text.replace(/\{\{\w+\}\}/g, ''))) faults.push(`${path}: a brace outside a placeholder`);

  const formats = text.match(/%.?/g)?.join() ?? '';
  const format = TIME_FORMATS[path] ?? '';
  if (formats !== format) faults.push(`${path}: "${formats}" in place of "${format}"`);
  return faults;
}
