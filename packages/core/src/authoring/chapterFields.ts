/*
 * Reads chapters, their content pages, pictures and quizzes for editing, and accepts a missing
 * record at the levels it passes through instead of throwing. The page readers go through getPage
 * and share its numbering, so page 1 is the first entry of contentPages. What a missing value
 * gives differs by reader: a shared empty list, undefined, or null where absence has a meaning of
 * its own. The readers that build a new array from the record are wrapped in memo, as they would
 * otherwise hand out a new reference per call.
 */
import type { ImageEntry, ImageList, ImageType } from '../common/images';
import { findImage } from '../common/images';
import { memo } from '../common/memo';
import { getPage } from '../lessons/content/pages';
import type {
  ChapterRecord,
  ContentPageRecord,
  FlashCard,
  LessonRecord,
  MaybeChapter,
  NotionType,
  PageVideo,
  VideoType,
} from '../lessons/records';
import { quizQuestions } from '../quizzes/quiz';
import type {
  ChoiceRecord,
  DiagnosticAxis,
  DiagnosticTheme,
  QuestionRecord,
  QuizName,
  QuizRecord,
  SwipeCard,
  SwipeSide,
} from '../quizzes/records';
import type { EditorContent } from '../recordTexts/records';
import type { TipTimelinePart } from '../tips/records';

// What editors read of chapters and of their pages: page 0, or none, is the chapter itself

type MaybeLesson = LessonRecord | null | undefined;
type PageIndex = number | null | undefined;

/**
 * One shared array, so that a missing list gives the same reference on each call; a fresh [] would
 * look like a change to code that compares by identity. Typed as never[], it fits a readonly list
 * of whatever element type.
 */
const NOTHING: readonly never[] = [];

/**
 * Undefined, not an empty list, when the lesson or its chapters are missing, so a caller can tell
 * that from a lesson with no chapters.
 */
export const selectNotions = (lesson: MaybeLesson): readonly ChapterRecord[] | undefined => lesson?.chapters;

const pageOf = (lesson: MaybeLesson, chapterIndex: number, pageIndex: PageIndex) =>
  getPage(lesson?.chapters?.[chapterIndex], pageIndex);

/**
 * Builds new objects with just these three fields. The argument is the picture list rather than
 * the page, so the memo does not depend on the page's other fields.
 */
const bareImages = memo((icons: ImageList): readonly Pick<ImageEntry, 'type' | 'url' | 'integration'>[] =>
  icons.map(({ type, url, integration }) => ({ type, url, integration })),
);

/**
 * The two indexes count differently: chapterIndex from 0, pageIndex from 1 for content pages. So
 * (lesson, 0, 2) reads the icons of chapters[0].contentPages[1], and (lesson, 0) those of the
 * chapter itself.
 */
export const notionImages = (lesson: MaybeLesson, chapterIndex: number, pageIndex?: PageIndex) =>
  bareImages(pageOf(lesson, chapterIndex, pageIndex)?.icons ?? NOTHING);

export const notionFlashCards = (chapter: MaybeChapter, pageIndex?: PageIndex): readonly FlashCard[] =>
  getPage(chapter, pageIndex)?.flashCards ?? NOTHING;

export const notionVideos = (chapter: MaybeChapter, pageIndex?: PageIndex): readonly PageVideo[] =>
  getPage(chapter, pageIndex)?.video ?? NOTHING;

/**
 * Undefined stands both for a missing page and for a page without content.
 */
export const notionContent = (chapter: MaybeChapter, pageIndex?: PageIndex): string | undefined =>
  getPage(chapter, pageIndex)?.content;

export const notionDraftContent = (chapter: MaybeChapter, pageIndex?: PageIndex): EditorContent | undefined =>
  getPage(chapter, pageIndex)?.contentDraftRawContent;

export const notionName = (chapter: MaybeChapter, pageIndex?: PageIndex): string | undefined =>
  getPage(chapter, pageIndex)?.name;

/** Null without the page. */
export function getContentPageAudioUrl(
  lesson: MaybeLesson,
  chapterIndex: number,
  pageIndex?: PageIndex,
): string | null | undefined {
  const page = pageOf(lesson, chapterIndex, pageIndex);
  // Keeps two kinds of absence apart: null says there is no such page, undefined that the page is
  // there without audio. Only the first recording is read.
  return page ? page.audio?.[0]?.value : null;
}

type MaybeVideos = readonly PageVideo[] | null | undefined;

/**
 * The first video speaks for the whole list here; an empty list gives undefined, as a missing one
 * does.
 */
export const getNotionVideoUrl = (videos: MaybeVideos): string | undefined => videos?.[0]?.value;
export const getNotionVideoType = (videos: MaybeVideos): VideoType | undefined => videos?.[0]?.type;

interface MaybeTipVideo {
  readonly videoMetaData?: { readonly timeline?: readonly TipTimelinePart[] };
}

/** Only the video of a tip is cut on a timeline. */
export const isTipsVideo = (videos: readonly MaybeTipVideo[] | null | undefined): boolean =>
  !!videos?.[0]?.videoMetaData?.timeline?.[0];

/** A page with a video is one, whatever its type says; nothing when there is no such page. */
export function notionType(chapter: MaybeChapter, pageIndex?: PageIndex): NotionType | null | undefined {
  const page = getPage(chapter, pageIndex);
  // An empty video list has length 0 and falls through to the page's own type.
  if (page?.video?.length) return 'video';
  // Null is a page, or the chapter itself, without a type; undefined is a page number that leads
  // nowhere. With three content pages of which the second has no type, page 2 gives null and page
  // 4 undefined. Page 0 of a missing chapter still gives null.
  return page || !pageIndex ? (page?.type ?? null) : undefined;
}

/**
 * Shared between calls, so it must not be changed in place.
 */
const EMPTY_PAGE: ContentPageRecord = {};

/**
 * Page 1 of a chapter that has no contentPages list yet reads as an empty page, whereas a number
 * beyond an existing list is left to getPage.
 */
export const getContentPageFromIndex = (
  chapter: MaybeChapter,
  pageIndex?: PageIndex,
): ContentPageRecord | undefined =>
  pageIndex && !chapter?.contentPages ? EMPTY_PAGE : getPage(chapter, pageIndex);

/** The chapter and its pages, as far as they have a type. */
export const getContentPages = memo((chapter: MaybeChapter): readonly ContentPageRecord[] =>
  chapter && notionType(chapter)
    ? [chapter, ...(chapter.contentPages ?? []).filter(({ type }) => type)]
    : NOTHING,
);

/**
 * The chapter counts as one page. A chapter with a video and pages typed standard, nothing and
 * podcast gives 1 + 2 = 3. A chapter with neither type nor video gives 0, however many typed pages
 * follow it.
 */
export const getNumberOfPagesWithTypeInNotion = (chapter: MaybeChapter): number =>
  getContentPages(chapter).length;

// Pictures

type MaybeImages = ImageList | null | undefined;

export const urlFromType = (images: MaybeImages, type: ImageType): ImageEntry | undefined =>
  findImage(images, type);

export const thumbnailImgUrl = (images: MaybeImages): ImageEntry | undefined => urlFromType(images, 'tiny');
export const siteImgUrl = (images: MaybeImages): ImageEntry | undefined => urlFromType(images, 'site');

// Quizzes

type MaybeQuestion = QuestionRecord | null | undefined;

export const questionChoices = (question: MaybeQuestion): readonly ChoiceRecord[] | undefined =>
  question?.choices;

/** The first question, if it is one with choices. */
export const quizzQuestion = (quiz: QuizRecord | null | undefined): QuestionRecord | undefined => {
  // Later questions are not searched. An empty choices array is still truthy, so a question whose
  // choices have yet to be added is returned too.
  const [first] = quizQuestions(quiz);
  return first?.choices && first;
};

export const quizzChoices = (quiz: QuizRecord | null | undefined): readonly ChoiceRecord[] | undefined =>
  quizzQuestion(quiz)?.choices;

/** All questions, also those that cannot be played yet. */
export const getQuizzQuestions = (chapter: MaybeChapter): readonly QuestionRecord[] =>
  quizQuestions(chapter?.quizz);
export const getEntryQuizzQuestions = (chapter: MaybeChapter): readonly QuestionRecord[] =>
  quizQuestions(chapter?.entryQuizz);

/**
 * quizName is used directly as the chapter's key, so one reader serves both of its quizzes.
 */
export const getQuizzDiagnosticThemes = (
  chapter: MaybeChapter,
  quizName: QuizName,
): readonly DiagnosticTheme[] => chapter?.[quizName]?.diagnostic?.themes ?? NOTHING;
export const getQuizzDiagnosticAxes = (
  chapter: MaybeChapter,
  quizName: QuizName,
): readonly DiagnosticAxis[] => chapter?.[quizName]?.diagnostic?.axes ?? NOTHING;

/**
 * The choices are the sides to which cards are swiped; the cards themselves are read by the next
 * function.
 */
export const getSwipeCardsChoices = (question: MaybeQuestion): readonly SwipeSide[] =>
  question?.swipeCards?.choices ?? NOTHING;
export const getSwipeCardsCards = (question: MaybeQuestion): readonly SwipeCard[] =>
  question?.swipeCards?.cards ?? NOTHING;

/** The two quizzes of each chapter, in playing order; nothing where a chapter has none. */
export const getAllQuizzFromLessonAsList = memo((lesson: MaybeLesson): readonly (QuizRecord | undefined)[] =>
  (lesson?.chapters ?? []).flatMap(({ entryQuizz, quizz }) => [entryQuizz, quizz]),
);
