import type { LessonRecord } from '../../lessons/records';
import type { ById } from '../status';

export interface LessonRecommandationsState {
  /** The lessons that the server recommends after each lesson. */
  readonly relatedContent: ById<{ readonly lessons: readonly LessonRecord[] }>;
  readonly status: ById<'loading' | 'loaded' | 'loading-error'>;
}

export const initialLessonRecommandations: LessonRecommandationsState = { relatedContent: {}, status: {} };
