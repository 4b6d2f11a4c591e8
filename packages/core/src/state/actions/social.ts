/*
 * Types discussions with their comments and likes, shared and suggested lessons, the timeline and
 * the widgets. Writing runs in two steps: a plain action such as `CREATE_NEW_COMMENT` tells of the
 * record on the device, and a `SEND_` request carries it to the server. Since each send is asked
 * with what it sends, its ending can be matched with the record that waits.
 */
import type { BegunMessage, CommentRecord, DiscussionRecord } from '../../discussions/records';
import type { LessonShareRecord, LessonSuggestionRecord } from '../../lessons/sharing';
import type { QuestionRecord } from '../../quizzes/records';
import type { TimelineActionRecord, TimelineRule } from '../../timeline/records';
import type { FetchedWidget, WidgetData } from '../../widgets/records';
import type {
  CHOOSE_EDIT_DISCUSSION,
  CLOSE_COMMENTS,
  CLOSE_DISCUSSION,
  CREATE_LESSON_SUGGESTION,
  CREATE_LIKE,
  CREATE_NEW_COMMENT,
  CREATE_NEW_DISCUSSION,
  DELETE_DISCUSSION_IN_CREATION,
  FETCH_APP_WIDGET_DATA,
  FETCH_DISCUSSION_COMMENTS,
  FETCH_NEW_TIMELINE_ACTIONS,
  FETCH_OLD_TIMELINE_ACTIONS,
  FETCH_TIMELINE_RULES,
  FETCH_USER_DISCUSSIONS,
  FETCH_USER_DISCUSSIONS_FOR_LESSON,
  OPEN_DISCUSSION,
  REPLY_DISCUSSION_ACTIVE,
  SEND_CREATE_DISCUSSION,
  SEND_CREATE_LESSON_SUGGESTION,
  SEND_POST_NEW_COMMENT_IN_DISCUTION,
  SEND_SHARE_LESSON,
  SET_LAST_ACTION_SEEN,
  SHARE_LESSON,
  SHOW_COMMENTS,
  START_ADD_DISCUSSION,
  UPDATE_DISCUSSION_IN_CREATION,
  WRITE_MESSAGE,
  WRITE_SUGGESTION,
} from '../actionTypes';
import type { Request } from '../request';

/** A comment or like on its way to its discussion. */
export interface SentComment {
  /**
   * A like travels under this name too: `CREATE_LIKE` types its `like` as a `CommentRecord`.
   */
  readonly comment: CommentRecord;
  readonly discussionId: string;
}

export interface DiscussionComments {
  /** The discussion. */
  readonly _id: string;
  /**
   * Can be missing, so walk through it only with a default.
   */
  readonly comments?: readonly CommentRecord[];
}

export interface SocialRequests {
  [FETCH_USER_DISCUSSIONS]: Request<{ readonly _userId?: string }, readonly DiscussionRecord[]>;
  [FETCH_USER_DISCUSSIONS_FOR_LESSON]: Request<{ readonly _lessonId: string }, readonly DiscussionRecord[]>;
  [FETCH_DISCUSSION_COMMENTS]: Request<undefined, readonly DiscussionComments[]>;
  /**
   * Both sides are a `DiscussionRecord`: in the resolved action `originalData` is the one sent and
   * `payload` the one answered.
   */
  [SEND_CREATE_DISCUSSION]: Request<DiscussionRecord, DiscussionRecord>;
  /**
   * The answer may be null; `originalData` then still has the comment and its `discussionId`.
   */
  [SEND_POST_NEW_COMMENT_IN_DISCUTION]: Request<SentComment, CommentRecord | null>;
  [SEND_SHARE_LESSON]: Request<LessonShareRecord, unknown>;
  [SEND_CREATE_LESSON_SUGGESTION]: Request<LessonSuggestionRecord, LessonSuggestionRecord>;
  [FETCH_NEW_TIMELINE_ACTIONS]: Request<undefined, readonly TimelineActionRecord[]>;
  [FETCH_OLD_TIMELINE_ACTIONS]: Request<undefined, readonly TimelineActionRecord[]>;
  [FETCH_TIMELINE_RULES]: Request<undefined, readonly TimelineRule[]>;
  /**
   * The answer is typed as the union over the fetched widgets, not as the data of the one asked
   * for. `originalData.widgetName` tells which it is, and a reader has to narrow by it.
   */
  [FETCH_APP_WIDGET_DATA]: Request<{ readonly widgetName: FetchedWidget }, WidgetData[FetchedWidget]>;
}

export interface SocialActions {
  /**
   * A missing discussion and null are both allowed, here and in `CREATE_NEW_DISCUSSION`, so a
   * handler cannot count on a record.
   */
  [START_ADD_DISCUSSION]: { readonly discussion?: DiscussionRecord | null };
  [CHOOSE_EDIT_DISCUSSION]: object;
  [UPDATE_DISCUSSION_IN_CREATION]: { readonly discussion: DiscussionRecord };
  [DELETE_DISCUSSION_IN_CREATION]: { readonly discussion: DiscussionRecord };
  [CREATE_NEW_DISCUSSION]: { readonly discussion?: DiscussionRecord | null };
  [WRITE_MESSAGE]: { readonly lessonId: string; readonly message: BegunMessage };
  [CREATE_NEW_COMMENT]: { readonly comment: CommentRecord; readonly discussionId: string };
  [CREATE_LIKE]: { readonly like: CommentRecord; readonly discussionId: string };
  [REPLY_DISCUSSION_ACTIVE]: { readonly discussionId: string | null };
  [OPEN_DISCUSSION]: { readonly lessonId: string };
  [CLOSE_DISCUSSION]: object;
  /**
   * `notionId` must be given even when there is none: with null, the action names the lesson
   * alone.
   */
  [SHOW_COMMENTS]: { readonly lessonId: string; readonly notionId: string | null };
  [CLOSE_COMMENTS]: object;
  [SHARE_LESSON]: { readonly lessonShared: LessonShareRecord };
  [WRITE_SUGGESTION]: { readonly question: QuestionRecord };
  [CREATE_LESSON_SUGGESTION]: { readonly lessonSuggestion: LessonSuggestionRecord };
  [SET_LAST_ACTION_SEEN]: { readonly actionId: string | null };
}
