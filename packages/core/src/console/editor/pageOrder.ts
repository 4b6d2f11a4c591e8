import { createDefaultPageContent } from '../../authoring/factories';
import { newLocalId } from '../../common/clientId';
import type { ChapterRecord, ContentPageRecord, LessonRecord } from '../../lessons/records';
import type { Maybe } from '../ids';
import { append, type Fields, ifMade, moveAt, removeAt, replaceAt } from './changes';
import { editChapter } from './localLesson';

/** What a page shows; translations go where their field goes. A chapter's other fields are about the chapter. */
const CONTENT_FIELDS: ReadonlySet<string> = new Set([
  '_pid',
  'name',
  'content',
  'type',
  'scormContent',
  'flashCards',
  'slideshow',
  'legend',
  'video',
  'audio',
  'link',
  'icons',
  'iconCredits',
  'contentDraftRawContent',
  'webContentUrl',
  'webContentMetadata',
]);

/** What goes with a chapter's only page. The picture is the chapter's too, and stays. */
const CLEARED_FIELDS = [
  'legend',
  'link',
  'name',
  'name_i18n',
  'content',
  'content_i18n',
  'contentDraftRawContent',
  'video',
  'video_i18n',
  'webContentUrl',
  'webContentMetadata',
  'scormContent',
  'flashCards',
  'slideshow',
];

const contentOf = (page: ContentPageRecord): ContentPageRecord =>
  Object.fromEntries(Object.entries(page).filter(([name]) => CONTENT_FIELDS.has(name.replace(/_i18n$/, ''))));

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
