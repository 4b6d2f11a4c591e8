import { memo } from '../../common/memo';
import { sumOf } from '../../common/sum';
import { humanizeSeconds } from '../../i18n/dates';
import { askableQuestions } from '../../quizzes/quiz';
import type { QuizRecord } from '../../quizzes/records';
import {
  CONTENT_PAGE_TYPES,
  type LessonRecord,
  type MaybeChapter,
  type NotionType,
  type PageVideo,
} from '../records';
import { getChapterNotions } from './pages';
import { pageTypeOf } from './pageTypes';

type MaybeLesson = Pick<LessonRecord, 'chapters' | 'duration'> | null | undefined;

// All in seconds.
const PER_WORD = 0.5;
const PER_QUESTION = 20;
const PER_SIGHT = 20;
const PER_UNKNOWN_VIDEO = 60;

function countOf(part: string, text: string): number {
  let count = 0;
  for (let at = text.indexOf(part); at >= 0; at = text.indexOf(part, at + part.length)) count++;
  return count;
}

/**
 * Each blank and each line break begins a new word. They are counted in place: a first login brings the texts of all
 * lessons, and a phone would spend most of that time on making a string of each word.
 */
const wordsOf = (text: unknown): number =>
  typeof text === 'string'
    ? 1 + countOf(' ', text) + countOf('\n', text) + countOf('\r', text) - countOf('\r\n', text)
    : 0;

/** The words of all pages; a chapter without a text of its own counts none. */
export const countWords = (chapter: MaybeChapter): number =>
  chapter?.content ? sumOf(getChapterNotions(chapter), ({ content }) => wordsOf(content)) : 0;

/** What there is to look at on all pages, or on those of one type. */
const countSights = (chapter: MaybeChapter, type?: NotionType): number =>
  sumOf(getChapterNotions(chapter), (page) =>
    type && type !== page.type ? 0 : pageTypeOf(page).countSights(page),
  );

export const getNbFlashCards = (chapter: MaybeChapter): number =>
  countSights(chapter, CONTENT_PAGE_TYPES.FLASHCARDS);

export const getNbInfographies = (chapter: MaybeChapter): number =>
  countSights(chapter, CONTENT_PAGE_TYPES.INFOGRAPHIE);

/** A video that is made of parts tells its times in milliseconds. */
const secondsOf = ({ videoMetaData }: PageVideo): number =>
  (videoMetaData?.duration ?? 0) / (videoMetaData?.timeline?.length ? 1000 : 1) || PER_UNKNOWN_VIDEO;

export const getVideoDuration = (chapter: MaybeChapter): number =>
  sumOf(
    getChapterNotions(chapter).flatMap(({ video }) => video ?? []),
    secondsOf,
  );

const nbQuestionsToAnswer = (quiz: QuizRecord | undefined): number =>
  (quiz?.random && quiz.questionNumber) || askableQuestions(quiz).length;

/** How long the chapter takes, in seconds. */
export const getChapterDuration = memo(
  (chapter: MaybeChapter): number =>
    chapter?.overrideDuration ||
    PER_WORD * countWords(chapter) +
      PER_QUESTION * (nbQuestionsToAnswer(chapter?.entryQuizz) + nbQuestionsToAnswer(chapter?.quizz)) +
      getVideoDuration(chapter) +
      PER_SIGHT * countSights(chapter),
);

/** How long the lesson takes, in seconds. */
export const getDuration = (lesson: MaybeLesson): number =>
  lesson?.duration || sumOf(lesson?.chapters, getChapterDuration);

export const getReadableChapterDuration = (chapter: MaybeChapter): string =>
  humanizeSeconds(getChapterDuration(chapter));

export const getReadableDuration = (lesson: MaybeLesson): string => humanizeSeconds(getDuration(lesson));
