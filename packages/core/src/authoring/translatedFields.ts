/*
 * Holds nested tables of the fields that have translations in chapters and lessons, and walks a
 * record along such a table to replace its lists of translations. The walk goes down table and
 * record together, so what no table names stays untouched. Results are written into the record
 * itself, so a caller has to pass one that may be changed.
 */
import { isObject } from '../common/unknown';
import type { SeriesField } from '../lessons/content/pageTypes';
import type { ChapterRecord } from '../lessons/records';
import type { AnswerContents } from '../quizzes/records';
import type { TranslatedField } from '../recordTexts/records';
import { valueAt } from './keyPath';

/** The fields of a record that have translations beside them, and the records inside it that have such fields. */
interface Texts {
  /**
   * Plain names; changeTranslations adds the `_i18n` suffix.
   */
  readonly fields: readonly string[];
  readonly inside?: Readonly<Record<string, Texts>>;
}

const only = (...fields: readonly string[]): Texts => ({ fields });
const around = (inside: Readonly<Record<string, Texts>>): Texts => ({ fields: [], inside });

const CARD_SIDE = only('text', 'contentDraftRawContent', 'images');

const QUIZ = around({
  diagnostic: around({ themes: only('name', 'description') }),
  questions: {
    fields: ['title', 'icons', 'explanation', 'explanationDraftRawContent'],
    inside: {
      choices: only('name', 'icons'),
      swipeCards: around({ choices: only('label'), cards: only('name', 'icons') }),
      gapFill: { fields: ['text'], inside: { gaps: around({ choices: only('label') }) } },
    } satisfies Record<keyof AnswerContents, Texts>,
  },
});

const SERIES: { readonly [Field in SeriesField]: Texts } = {
  slideshow: only('value', 'icons'),
  flashCards: around({ frontContent: CARD_SIDE, backContent: CARD_SIDE }),
};

/**
 * The mapped type demands every translated field of a chapter as a key, so a new one does not
 * compile until it is listed here.
 */
const PAGE_FIELDS: { readonly [Field in TranslatedField<ChapterRecord>]: true } = {
  description: true,
  mainTitle: true,
  name: true,
  content: true,
  contentDraftRawContent: true,
  icons: true,
  iconsPreview: true,
  video: true,
  webContentUrl: true,
};

const PAGE: Texts = {
  fields: Object.keys(PAGE_FIELDS),
  inside: { ...SERIES, entryQuizz: QUIZ, quizz: QUIZ },
};

/**
 * Content pages get PAGE, which has no contentPages of its own, so the walk ends after one level
 * of pages.
 */
export const CHAPTER_TEXTS: Texts = { ...PAGE, inside: { ...PAGE.inside, contentPages: PAGE } };

export const LESSON_TEXTS: Texts = {
  fields: ['title', 'summary', 'images'],
  inside: { chapters: CHAPTER_TEXTS },
};

/** Changes every list of translations of a record, or of each record of a list, in place. */
export function changeTranslations(
  records: unknown,
  texts: Texts,
  change: (list: readonly unknown[]) => readonly unknown[],
): void {
  // A single record is treated as a list of one; a missing one becomes [undefined] and is skipped.
  for (const record of Array.isArray(records) ? records : [records]) {
    if (!isObject(record)) continue;
    for (const field of texts.fields) {
      const list = valueAt(record, [`${field}_i18n`]);
      // Only a list that exists is replaced, so no record gains an empty one.
      if (Array.isArray(list)) Reflect.set(record, `${field}_i18n`, change(list));
    }
    for (const [key, inner] of Object.entries(texts.inside ?? {})) {
      changeTranslations(valueAt(record, [key]), inner, change);
    }
  }
}
