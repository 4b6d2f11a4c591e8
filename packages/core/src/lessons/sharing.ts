import type { QuestionRecord } from '../quizzes/records';

/** A lesson recommended to a colleague. */
export interface LessonShareRecord {
  readonly clientId: string;
  readonly _lessonId: string;
  /** The colleague. */
  readonly _userId: string;
}

/** A question that the learner proposes for a lesson. */
export interface LessonSuggestionRecord {
  readonly clientId: string;
  readonly question: QuestionRecord;
  readonly _lessonId?: string;
  /** Who made the lesson. */
  readonly _ownerMemberId?: string;
}

/** The stars that a learner gives to a lesson. */
export interface LessonRating {
  readonly _lessonId: string;
  /** The learner. */
  readonly _memberId: string;
  readonly type: 'review';
  readonly score: number;
}

export const createStarRating = (
  user: { readonly _id?: string },
  lesson: { readonly _id: string },
  score: number,
): LessonRating => ({ _memberId: user._id ?? '', type: 'review', score, _lessonId: lesson._id });
