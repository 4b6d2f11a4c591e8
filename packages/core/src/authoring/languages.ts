import { produce } from '../common/produce';
import type { ContentPageRecord, LessonRecord } from '../lessons/records';
import { translationsOf } from '../recordTexts/fields';
import { type KeyPath, leavesOf, setAt, valueAt } from './keyPath';
import { CHAPTER_TEXTS, changeTranslations, LESSON_TEXTS } from './translatedFields';

const isEmpty = (value: unknown): boolean =>
  !value || (typeof value === 'object' && Object.keys(value).length === 0);

/**
 * A field as it is written in a language, or in the fallback language. Editors must see what is missing: the field's
 * own text stands in only when asked for, unlike in `getI18nValueForCurrentLang`. Null for a field never translated.
 */
export function translate<R extends object, K extends keyof R & string>(
  record: R | null | undefined,
  field: K,
  lang?: string | null,
  fallbackLang?: string | null,
  plainAsLastResort?: boolean,
): R[K] | null | undefined {
  if (!lang) return record?.[field];
  if (!record || !Reflect.get(record, `${field}_i18n`)) return null;
  const translations = translationsOf<R[K]>(record, field);
  const valueIn = (wanted: string) => {
    const value = translations.find((entry) => entry.lang === wanted.toLowerCase())?.value;
    return isEmpty(value) ? undefined : value;
  };
  return (
    valueIn(lang) ??
    (fallbackLang ? valueIn(fallbackLang) : undefined) ??
    (plainAsLastResort ? record[field] : undefined)
  );
}

const isIn = (entry: unknown, lang: string): boolean => valueAt(entry, ['lang']) === lang;

/** Videos may also be translated one by one, each with a list of its own. */
function withTranslation(list: readonly unknown[], lang: string, value: unknown): readonly unknown[] {
  if (list.some(Array.isArray) && Array.isArray(value)) {
    return Array.from({ length: Math.max(list.length, value.length) }, (_, i) => {
      const own = Array.isArray(list[i]) ? list[i] : [];
      return i < value.length ? withTranslation(own, lang, value[i]) : own;
    });
  }
  const entry = { lang, value };
  return list.some((each) => isIn(each, lang))
    ? list.map((each) => (isIn(each, lang) ? entry : each))
    : [...list, entry];
}

const withoutLanguage = (list: readonly unknown[], lang: string): readonly unknown[] =>
  list
    .filter((entry) => !isIn(entry, lang))
    .map((entry) => (Array.isArray(entry) ? withoutLanguage(entry, lang) : entry));

function addTranslation(record: object, path: KeyPath, lang: string, value: unknown): void {
  const list = valueAt(record, path);
  setAt(record, path, withTranslation(Array.isArray(list) ? list : [], lang.toLowerCase(), value));
}

interface LangContent {
  readonly lesson: LessonRecord;
  /** Leads to a list of translations: its last key ends with "_i18n". */
  readonly keyPath: KeyPath;
  readonly lang: string;
  readonly value: unknown;
}

export const addLangContentToLesson = ({ lesson, keyPath, lang, value }: LangContent): LessonRecord =>
  produce(lesson, (draft) => addTranslation(draft, keyPath, lang, value));

/** Takes a language out of a chapter, or of a tip's page. */
export const removeLessonLanguageContentFromChapter = <C extends ContentPageRecord>(
  chapter: C,
  lang: string,
): C =>
  produce(chapter, (draft) =>
    changeTranslations(draft, CHAPTER_TEXTS, (list) => withoutLanguage(list, lang.toLowerCase())),
  );

export const removeLessonLanguageContent = (lesson: LessonRecord, lang: string): LessonRecord =>
  produce(lesson, (draft) => {
    const code = lang.toLowerCase();
    if (draft.langs) draft.langs = draft.langs.filter((each) => each.toLowerCase() !== code);
    changeTranslations(draft, LESSON_TEXTS, (list) => withoutLanguage(list, code));
  });

interface LanguageSwitch {
  readonly lesson: LessonRecord;
  /** The lesson's content in the language that was the default one, in the lesson's own shape. */
  readonly source: object;
  /** The same in the language that becomes it. */
  readonly target: object;
  readonly previousDefaultLang: string;
  readonly nextDefaultLang: string;
}

/** These are taken whole, whatever they are made of. */
const WHOLE = /images|icons|video|contentDraftRawContent|explanationDraftRawContent/;
const isText = ({ path }: { readonly path: KeyPath }): boolean =>
  !path.some((key) => /type/i.test(String(key)));
/** The quizzes of a page show the themes of its chapter, and have none of their own. */
const isBorrowed = ({ path }: { readonly path: KeyPath }): boolean =>
  path.includes('contentPages') && path.includes('diagnostic');

/** A language with fewer videos than another shows empty places for the rest: they are no videos. */
const withoutEmptyEnd = (value: unknown): unknown =>
  Array.isArray(value) ? value.slice(0, value.findLastIndex((entry) => !isEmpty(entry)) + 1) : value;

const textsOf = (content: object) =>
  leavesOf(content, (key) => WHOLE.test(String(key)))
    .filter((leaf) => isText(leaf) && !isBorrowed(leaf))
    .map(({ path, value }) => ({ path, value: withoutEmptyEnd(value) }));

/** Makes another language the one in which the lesson's own fields are written; the texts there move aside. */
export function switchLessonLanguages({
  lesson,
  source,
  target,
  previousDefaultLang,
  nextDefaultLang,
}: LanguageSwitch): LessonRecord {
  return produce(removeLessonLanguageContent(lesson, nextDefaultLang), (draft) => {
    draft.lang = nextDefaultLang;
    draft.langs = [...new Set([...(draft.langs ?? []), previousDefaultLang])];
    for (const { path, value } of textsOf(target)) {
      // A missing translation empties a text, but adds no field that the lesson does without.
      if (!isEmpty(value) || (value === '' && valueAt(draft, path))) setAt(draft, path, value);
    }
    for (const { path, value } of textsOf(source)) {
      const translations = [...path.slice(0, -1), `${path.at(-1)}_i18n`];
      if (!isEmpty(value)) addTranslation(draft, translations, previousDefaultLang, value);
    }
  });
}
