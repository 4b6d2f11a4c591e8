import { memo } from '../../common/memo';
import type {
  ChapterRecord,
  ContentPageRecord,
  FlashCard,
  LessonRecord,
  MaybeChapter,
  NotionType,
  ScormContent,
  VideoType,
} from '../records';
import { pageTypeOf } from './pageTypes';

type MaybeLesson = Pick<LessonRecord, 'chapters'> | null | undefined;

const NO_CHAPTERS: readonly ChapterRecord[] = [];
const NO_PAGES: readonly ContentPageRecord[] = [];
const NO_CARDS: readonly FlashCard[] = [];

export const chaptersOf = (lesson: MaybeLesson): readonly ChapterRecord[] => lesson?.chapters ?? NO_CHAPTERS;

/** A chapter is its own page 0; its content pages count from 1. */
export const getPage = (chapter: MaybeChapter, pageIndex?: number | null): ContentPageRecord | undefined =>
  pageIndex ? chapter?.contentPages?.[pageIndex - 1] : (chapter ?? undefined);

/** All pages, the chapter itself first. */
export const getChapterNotions = memo((chapter: MaybeChapter): readonly ContentPageRecord[] =>
  chapter ? [chapter, ...(chapter.contentPages ?? [])] : NO_PAGES,
);

export const chapterContent = (chapter: MaybeChapter, pageIndex?: number): string =>
  getPage(chapter, pageIndex)?.content ?? '';

export const chapterName = (chapter: MaybeChapter, pageIndex?: number): string =>
  getPage(chapter, pageIndex)?.name ?? '';

export const chapterType = (chapter: MaybeChapter, pageIndex?: number): NotionType | '' =>
  getPage(chapter, pageIndex)?.type ?? '';

export const selectFlashCards = (chapter: MaybeChapter, pageIndex?: number): readonly FlashCard[] =>
  getPage(chapter, pageIndex)?.flashCards ?? NO_CARDS;

/** The chapter, or one of its pages. */
export const getCurrentChapter = (
  lesson: MaybeLesson,
  chapterIndex: number,
  pageIndex?: number,
): ChapterRecord | ContentPageRecord | undefined => getPage(lesson?.chapters?.[chapterIndex], pageIndex);

/** The title of a page; without a page index that of the chapter. */
export function getNotionTitle(
  lesson: MaybeLesson,
  chapterIndex: number,
  pageIndex?: number | null,
): string | undefined {
  const chapter = lesson?.chapters?.[chapterIndex];
  if (typeof pageIndex === 'number') return getPage(chapter, pageIndex)?.name ?? '';
  return chapter?.mainTitle || chapter?.name;
}

/** Null when the lesson has no chapters. */
export const getNotionMainTitle = (lesson: MaybeLesson, chapterIndex: number): string | null | undefined =>
  lesson?.chapters?.length ? lesson.chapters[chapterIndex]?.mainTitle : null;

/** Null when the lesson has no chapters. */
export const getNotionMainDescription = (
  lesson: MaybeLesson,
  chapterIndex: number,
): string | null | undefined =>
  lesson?.chapters?.length ? lesson.chapters[chapterIndex]?.description : null;

const IMAGE_IN_TEXT = /!\[[^)]*\)\s/g;

/** A page's text without its pictures and emphasis. */
export const cleanChapterContent = (text: string | null | undefined): string =>
  (text ?? '').replace(IMAGE_IN_TEXT, '').replace(/\*\*/g, '').replace(/_/g, '').replace(/~~/g, '');

export const getChapterDescription = (chapter: MaybeChapter): string =>
  chapter?.description || cleanChapterContent(chapter?.content);

export function chapterHasContent(chapter: MaybeChapter): boolean {
  if (!chapter) return false;
  const { content, flashCards, video } = chapter;
  return !!content || !!flashCards?.length || !!video?.length || pageTypeOf(chapter).hasMore(chapter);
}

export const selectScormContent = (page: ContentPageRecord | null | undefined): ScormContent | undefined =>
  page?.scormContent;

/** Null without a package. */
export const selectScormIndexName = (
  page: ContentPageRecord | null | undefined,
): string | null | undefined => (page?.scormContent ? page.scormContent.indexName : null);

/** The first video of a type: null when the page has no videos, nothing when none is of the type. */
const videoValue =
  (type: VideoType) =>
  (chapter: MaybeChapter, pageIndex?: number): string | null | undefined => {
    const videos = getPage(chapter, pageIndex)?.video;
    return videos?.length ? videos.find((video) => video.type === type)?.value : null;
  };

export const selectYoutubeVideoId = videoValue('youtube');
export const selectVimeoVideoId = videoValue('vimeo');
export const selectGenericVideoUrl = videoValue('generic');
export const selectLibCastVideoUrl = videoValue('libcast');

export const hasVideo = (page: ContentPageRecord | null | undefined): boolean => !!page?.video?.length;
