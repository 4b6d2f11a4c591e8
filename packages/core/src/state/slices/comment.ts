import type { BegunMessage, DiscussionRecord } from '../../discussions/records';
import type { ById, ConfirmedMeanwhile, LoadStatus } from '../status';

export interface CommentState {
  /** A discussion made on this device stands under its client id until it is sent. */
  readonly discussions: ById<DiscussionRecord>;
  /** By lesson. */
  readonly begunMessages: ById<BegunMessage>;
  readonly status: LoadStatus;
  /** Where the request for a lesson's discussions stands, by the lesson. */
  readonly statusByLesson?: ById<LoadStatus>;
  /** A lesson's discussions are open. */
  readonly isOpenned: boolean;
  readonly selectedLessonId: string | null;
  /** Discussions and comments, by their ids. */
  readonly confirmedMeanwhile?: ConfirmedMeanwhile;
}

export const initialComment: CommentState = {
  discussions: {},
  begunMessages: {},
  status: null,
  isOpenned: false,
  selectedLessonId: null,
};
