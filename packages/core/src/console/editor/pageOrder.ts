import { createDefaultPageContent } from '../../authoring/factories';
import { newLocalId } from '../../common/clientId';
import type { ChapterRecord, ContentPageRecord, LessonRecord } from '../../lessons/records';
import type { Maybe } from '../ids';
import { append, type Fields, ifMade, moveAt, removeAt, replaceAt } from './changes';
import { editChapter } from './localLesson';

type PageField = Exclude<keyof ContentPageRecord, `${string}_i18n`>;

/**
 * A chapter's first page shares its record. "chapter": the field stays with the chapter. The others are about the page
 * and go where it goes; "cleared" ones also end with the chapter's only page.
 */
const FIELDS: { readonly [Field in PageField]: 'chapter' | 'page' | 'cleared' } = {
  _id: 'chapter',
  iconsPreview: 'chapter',
  _pid: 'page',
  type: 'page',
  icons: 'page',
  iconCredits: 'page',
  audio: 'page',
  name: 'cleared',
  content: 'cleared',
  contentDraftRawContent: 'cleared',
  legend: 'cleared',
  link: 'cleared',
  flashCards: 'cleared',
  slideshow: 'cleared',
  video: 'cleared',
  scormContent: 'cleared',
  webContentUrl: 'cleared',
  webContentMetadata: 'cleared',
};

const fieldNames = Object.entries(FIELDS);

/** Translations go where their field goes. */
const CONTENT_FIELDS: ReadonlySet<string> = new Set(
  fieldNames.flatMap(([name, place]) => (place === 'chapter' ? [] : [name, `${name}_i18n`])),
);
const CLEARED_FIELDS = [
  ...fieldNames.flatMap(([name, place]) => (place === 'cleared' ? name : [])),
  'name_i18n',
  'content_i18n',
  'video_i18n',
];

const contentOf = (page: ContentPageRecord): ContentPageRecord =>
  Object.fromEntries(Object.entries(page).filter(([name]) => CONTENT_FIELDS.has(name)));

const without = (names: readonly string[]): Fields<ChapterRecord> =>
  Object.fromEntries(names.map((name) => [name, undefined]));

/** Makes a page the chapter's own; what the page lacks vanishes from the chapter. */
const showing = (chapter: ChapterRecord, page: ContentPageRecord): Fields<ChapterRecord> => ({
  ...without(Object.keys(contentOf(chapter))),
  ...contentOf(page),
});

export const addContentPage = (lesson: LessonRecord, chapterIndex: number) =>
  editChapter(lesson, chapterIndex, ({ contentPages }) => ({
    contentPages: append(contentPages, createDefaultPageContent()),
  }));

export const removeContentPage = (lesson: LessonRecord, chapterIndex: number, pageIndex: Maybe<number>) =>
  editChapter(lesson, chapterIndex, (chapter) => {
    if (pageIndex) return ifMade('contentPages', removeAt(chapter.contentPages, pageIndex - 1));
    const [next, ...contentPages] = chapter.contentPages ?? [];
    return next ? { ...showing(chapter, next), contentPages } : { ...without(CLEARED_FIELDS), type: null };
  });

/** Page 0 changes places with the other one; among the later pages the others make room. */
export const moveContentPage = (lesson: LessonRecord, chapterIndex: number, from: number, to: number) =>
  editChapter(lesson, chapterIndex, (chapter) => {
    const pages = chapter.contentPages;
    if (from !== 0 && to !== 0) return ifMade('contentPages', moveAt(pages, from - 1, to - 1));
    const index = (from || to) - 1;
    const other = pages?.[index];
    return (
      other && {
        ...showing(chapter, other),
        contentPages: replaceAt(pages, index, { ...contentOf(chapter), _pid: newLocalId() }),
      }
    );
  });
