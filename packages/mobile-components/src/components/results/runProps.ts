import type { LessonWithCategory } from '@meridane/core/lessons/joinedLesson';
import type { ActiveLesson } from '@meridane/core/progress/records';

/** The run through a lesson whose result is shown. */
export interface RunProps {
  /** With its chapters. */
  readonly lesson: LessonWithCategory;
  readonly lessonActive: ActiveLesson;
}
