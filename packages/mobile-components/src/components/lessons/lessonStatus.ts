import { doesLessonHaveChapters, lessonProgress } from '@meridane/core/lessons/completion';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { isBattle } from '@meridane/core/lessons/traits';
import { lessonNeedCodeActivation } from '@meridane/core/lessons/visibility';
import { isLessonSucceeded } from '@meridane/core/progress/score';

export type LearnerStatus =
  /** The learner must first enter the lesson's code. */
  | { readonly kind: 'locked' | 'passed' | 'failed' | 'battle' }
  /** In percent. */
  | { readonly kind: 'progress'; readonly progress: number };

/** What a lesson's badge tells at a glance. */
export function lessonStatus(lesson: JoinedLesson): LearnerStatus {
  const { lessonActive, lessonAchieved } = lesson;
  if (lessonNeedCodeActivation(lesson, lessonActive)) return { kind: 'locked' };
  // Without the chapters a success would look like a failure.
  if (lessonAchieved && !lesson.useExternalResults && !doesLessonHaveChapters(lesson))
    return { kind: 'progress', progress: 100 };
  if (lessonAchieved) return { kind: isLessonSucceeded(lessonActive, lesson) ? 'passed' : 'failed' };
  if (isBattle(lesson)) return { kind: 'battle' };
  return { kind: 'progress', progress: lessonProgress(lesson, lessonActive) };
}
