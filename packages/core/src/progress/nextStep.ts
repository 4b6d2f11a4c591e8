import {
  chapterHasAnyContent,
  isChapterCompleted,
  isChapterEntryQuizzCompleteSuccess,
  isEndQuizzCompleted,
} from '../lessons/chapterCompletion';
import { allChaptersCompleted, isCrossKnWebContent, isLastChapter } from '../lessons/completion';
import { chapterHasEndQuizz, chapterHasEntryQuizz } from '../lessons/content/chapterQuizzes';
import { chaptersOf } from '../lessons/content/pages';
import { isScorm, isScormCompleted } from '../lessons/content/scorm';
import type { ChapterRecord, LessonRecord } from '../lessons/records';
import type { ActiveLesson } from './records';
import { isFinished } from './traits';

/** Where the learner stands when a step of a chapter ends. */
export interface Place {
  readonly lesson: Pick<LessonRecord, 'chapters'>;
  /** With what the step has just added. */
  readonly lessonActive: ActiveLesson;
  readonly chapterIdx: number;
  /** The chapters stand beside the player, and there is no summary. */
  readonly isLargeScreen: boolean;
}

/** Where the learner goes next. "intermediary" is the offer to skip what an entry quiz has shown to be known. */
export type NextStep =
  | { readonly kind: 'intermediary' | 'content' | 'endQuizz' | 'summary' | 'finish' | 'close' }
  | { readonly kind: 'chapter'; readonly index: number };

export type Rule = (place: Place) => NextStep;

/** For who was in the middle: the run may have ended on another device meanwhile, and then its result is due. */
export const orResult =
  (rule: Rule): Rule =>
  (place) =>
    isFinished(place.lessonActive) ? { kind: 'finish' } : rule(place);

export const hasOnlyFinishLeft = ({
  lesson,
  lessonActive,
}: Pick<Place, 'lesson' | 'lessonActive'>): boolean =>
  allChaptersCompleted(lesson, lessonActive) && !isFinished(lessonActive);

const STEPS = [chapterHasEntryQuizz, chapterHasAnyContent, chapterHasEndQuizz];

const countSteps = (chapter: ChapterRecord | undefined): number => STEPS.filter((has) => has(chapter)).length;

/** A review goes round the chapters that have something to show. */
function afterReview({ lesson, chapterIdx, isLargeScreen }: Place): NextStep {
  if (!isLargeScreen) return { kind: 'summary' };
  const chapters = chaptersOf(lesson);
  const index = chapters
    .map((_, turn) => (chapterIdx + 1 + turn) % chapters.length)
    .find((at) => countSteps(chapters[at]) > 0);
  const next = chapters[index ?? chapterIdx];
  // A quiz that is all there is would only lead to itself.
  const isStuck = index === chapterIdx && countSteps(next) === 1 && !chapterHasAnyContent(next);
  return index === undefined || isStuck ? { kind: 'close' } : { kind: 'chapter', index };
}

export function afterEntryQuizz(place: Place): NextStep {
  const { lesson, lessonActive, chapterIdx } = place;
  const chapter = lesson.chapters?.[chapterIdx];
  if (!chapterHasAnyContent(chapter) && !chapterHasEndQuizz(chapter)) {
    if (isFinished(lessonActive)) return afterReview(place);
    if (hasOnlyFinishLeft(place)) return { kind: 'finish' };
  }
  const knowsItAll =
    chapter?.entryQuizz?.isPositioningQuiz && isChapterEntryQuizzCompleteSuccess(chapter, lessonActive);
  return { kind: knowsItAll && !isFinished(lessonActive) ? 'intermediary' : 'content' };
}

/** The learner skips a chapter's pages; the run is the one from before they were marked as read. */
export function afterSkippedContent(place: Place): NextStep {
  const { lesson, lessonActive, chapterIdx, isLargeScreen } = place;
  if (hasOnlyFinishLeft(place)) return { kind: 'finish' };
  if (chapterHasEndQuizz(lesson.chapters?.[chapterIdx])) return { kind: 'endQuizz' };
  if (!isLastChapter(lesson, chapterIdx))
    return isLargeScreen ? { kind: 'chapter', index: chapterIdx + 1 } : { kind: 'summary' };
  // Chapters can be taken in any order, and the finish screen records the whole lesson as done.
  const earlier = chaptersOf(lesson).slice(0, chapterIdx);
  return {
    kind: earlier.every((chapter) => isChapterCompleted(chapter, lessonActive)) ? 'finish' : 'summary',
  };
}

export function afterContent(place: Place): NextStep {
  const { lesson, lessonActive, chapterIdx } = place;
  const chapter = lesson.chapters?.[chapterIdx];
  if (isFinished(lessonActive)) {
    if (isCrossKnWebContent({ chapter })) return { kind: 'finish' };
    return chapterHasEndQuizz(chapter) ? { kind: 'endQuizz' } : afterReview(place);
  }
  if (allChaptersCompleted(lesson, lessonActive)) return { kind: 'finish' };
  if (chapterHasEndQuizz(chapter) && !isEndQuizzCompleted(chapter, lessonActive)) return { kind: 'endQuizz' };
  if (chaptersOf(lesson).length !== 1) return { kind: 'summary' };
  return { kind: isScorm(chapter) && !isScormCompleted(chapter, lessonActive) ? 'close' : 'finish' };
}

/** A package has ended without telling whether the learner has passed. Its own chapter then counts as done. */
export function afterOpenOutcome(place: Place): NextStep {
  const { lesson, lessonActive, chapterIdx } = place;
  const chapter = lesson.chapters?.[chapterIdx];
  const others = chaptersOf(lesson).filter((other) => other !== chapter);
  const isLast =
    others.every((other) => isChapterCompleted(other, lessonActive)) &&
    (!chapterHasEndQuizz(chapter) || isEndQuizzCompleted(chapter, lessonActive));
  return isLast ? { kind: 'finish' } : afterContent(place);
}

/** The learner quits a package. It may say at the last moment that it is done: that must not end the lesson. */
export function afterQuitting(place: Place): NextStep {
  const next = afterContent(place);
  if (next.kind !== 'finish') return next;
  return { kind: place.isLargeScreen ? 'close' : 'summary' };
}

export function afterEndQuizz(place: Place): NextStep {
  if (isFinished(place.lessonActive)) return afterReview(place);
  return { kind: hasOnlyFinishLeft(place) ? 'finish' : 'summary' };
}
