/*
 * Adds the rules for single chapters up to whole lessons: how many chapters are completed or
 * succeeded, the progress in percent, the chapter to go on with and whether another attempt is
 * allowed. Most of it filters or searches the lesson's chapters with isChapterCompleted or
 * isChapterSuccess. The progress of certain external pages is taken from the run instead. The sums
 * at the end accept a list of lessons or a collection by id.
 */
import { valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import { sumOf } from '../common/sum';
import type { ActiveLesson } from '../progress/records';
import {
  type ChapterProgress,
  isChapterCompleted,
  isChapterSuccess,
  nbCorrectAnswers,
} from './chapterCompletion';
import { chaptersOf } from './content/pages';
import type { JoinedLesson } from './joinedLesson';
import type { ChapterRecord, LessonRecord, Lessons } from './records';

/** What these rules read of the learner's run. */
export type LessonProgress = ChapterProgress & Pick<ActiveLesson, 'achieved'>;
type MaybeLesson = Pick<LessonRecord, 'chapters'> | null | undefined;
type MaybeProgress = LessonProgress | null | undefined;

export const doesLessonHaveChapters = (lesson: MaybeLesson): boolean => chaptersOf(lesson).length > 0;

/**
 * The check for a run is needed because a chapter with nothing in it counts as completed even
 * without one; a lesson not yet begun would otherwise show progress.
 */
export const getNbChapterCompleted = (lesson: MaybeLesson, run: MaybeProgress): number =>
  run ? chaptersOf(lesson).filter((chapter) => isChapterCompleted(chapter, run)).length : 0;

/**
 * An empty chapter list counts as completed once there is a run, a missing list never does.
 */
export const allChaptersCompleted = (lesson: MaybeLesson, run: MaybeProgress): boolean =>
  !!run && !!lesson?.chapters?.every((chapter) => isChapterCompleted(chapter, run));

export const memoAllChaptersCompleted = memo(allChaptersCompleted);

/**
 * Only answers count as a start; having read a page does not.
 */
export const hasStartedLesson = (run: MaybeProgress): boolean =>
  !!run?.entryQuizzAnswers?.length || !!run?.answers?.length;

/** In percent. */
export const lessonProgress = memo((lesson: MaybeLesson, run: MaybeProgress): number =>
  doesLessonHaveChapters(lesson) ? (getNbChapterCompleted(lesson, run) / chaptersOf(lesson).length) * 100 : 0,
);

interface WebContentPlace {
  readonly chapter?: ChapterRecord | null;
  readonly lesson?: MaybeLesson;
}

/** Whether the chapter, or the lesson's first one, is a web page whose provider reports the progress. */
export function isCrossKnWebContent({ chapter, lesson }: WebContentPlace): boolean {
  // A given chapter takes precedence, and the lesson's first one is looked at only when there is
  // none.
  const metadata = (chapter ?? lesson?.chapters?.[0])?.webContentMetadata;
  return !!metadata?.hasExternalTrackingData && metadata.source === 'crossknowledge';
}

/** In percent, as the provider of an external lesson reports it or as the chapters tell. */
export const getLessonProgression = memo(
  (chapters: readonly ChapterRecord[] | null | undefined, run: MaybeProgress): number => {
    // Also keeps the division below from dividing by 0.
    if (!chapters?.length || !run) return 0;
    // The first chapter decides for the whole lesson; further chapters are then not counted at
    // all.
    if (isCrossKnWebContent({ chapter: chapters[0] })) return run.achieved ?? 0;
    return (getNbChapterCompleted({ chapters }, run) / chapters.length) * 100;
  },
);

/** -1 when all are completed. */
export const getFirstUncompleteChapterIndex = memo((lesson: MaybeLesson, run: MaybeProgress): number =>
  chaptersOf(lesson).findIndex((chapter) => !isChapterCompleted(chapter, run)),
);

/**
 * When all are completed the index is -1, which no array element has, so the result is undefined.
 */
export const getFirstUncompleteChapter = (
  lesson: MaybeLesson,
  run: MaybeProgress,
): ChapterRecord | undefined => chaptersOf(lesson)[getFirstUncompleteChapterIndex(lesson, run)];

/**
 * Independent of completion: a chapter answered wrongly throughout is completed but not counted
 * here, and one with an open question may be.
 */
export const getNbChapterSucceeded = (lesson: MaybeLesson, run: MaybeProgress): number =>
  chaptersOf(lesson).filter((chapter) => isChapterSuccess(chapter, run)).length;

export const getNbCorrectAnswer = (lesson: MaybeLesson, run: MaybeProgress): number =>
  sumOf(chaptersOf(lesson), (chapter) => nbCorrectAnswers(chapter, run));

/**
 * maxRetry limits the attempts in all, the first included. With 3, a learner at attempt 2 may go
 * on and one at attempt 3 may not; 0 or a missing value allows no repetition.
 */
export const canRetryLesson = (
  lesson: Pick<LessonRecord, 'maxRetry'> | null | undefined,
  run: Pick<ActiveLesson, 'attemptNumber'> | null | undefined,
): boolean => !!lesson?.maxRetry && lesson.maxRetry > (run?.attemptNumber ?? 1);

/** The index may come from an address, as a text. */
export const isLastChapter = (lesson: MaybeLesson, index: number | string | null | undefined): boolean =>
  Number.parseInt(String(index), 10) === chaptersOf(lesson).length - 1;

/** Only a number counts, and only in a lesson with chapters. */
export const isLastLessonChapter = (lesson: MaybeLesson, index: unknown): boolean =>
  Number.isInteger(index) && doesLessonHaveChapters(lesson) && index === chaptersOf(lesson).length - 1;

export const getNbNotions = (lesson: Pick<LessonRecord, 'nbNotions'> | null | undefined): number =>
  lesson?.nbNotions ?? 0;

export const nbNotionsInLessons = memo((lessons: Lessons<Pick<LessonRecord, 'nbNotions'>>): number =>
  sumOf(valuesOf(lessons), getNbNotions),
);

/**
 * Each lesson is measured against its own run, and one without a run adds 0.
 */
export const nbNotionsCompleted = memo(
  (lessons: Lessons<Pick<JoinedLesson, 'chapters' | 'lessonActive'>>): number =>
    sumOf(valuesOf(lessons), (lesson) => getNbChapterCompleted(lesson, lesson.lessonActive)),
);
