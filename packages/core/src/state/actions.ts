/*
 * Joins the request and action maps of the single areas and derives from them the types of what
 * can be dispatched. A request is declared once, by its data and its body; its start, resolved and
 * rejected actions follow from that. For example, `SEND_UPDATE_BATTLE` starts with an
 * `ActiveLesson` as payload, and resolves with a `BattleRecord` as payload and that `ActiveLesson`
 * as `originalData`.
 */
import type { ActivityActions, ActivityRequests } from './actions/activity';
import type { ContextActions, ContextRequests } from './actions/context';
import type { FilesActions } from './actions/files';
import type { LessonsActions, LessonsRequests } from './actions/lessons';
import type { OrganisationActions, OrganisationRequests } from './actions/organisation';
import type { ProgressActions, ProgressRequests } from './actions/progress';
import type { SessionActions, SessionRequests } from './actions/session';
import type { SocialActions, SocialRequests } from './actions/social';
import type { TipsActions, TipsRequests } from './actions/tips';
import type { Rejected, RequestError, Resolved } from './lifecycle';

/** The requests of the learners' app; the console adds its own to `Requests`. */
export interface LearnerRequests
  extends ContextRequests,
    OrganisationRequests,
    LessonsRequests,
    ProgressRequests,
    SessionRequests,
    SocialRequests,
    TipsRequests,
    ActivityRequests {}

/** What each request type is asked with (`data`) and answered with (`body`). */
export interface Requests extends LearnerRequests {}

/** The fields of each action that is dispatched as it is. */
export interface PlainActions
  extends ContextActions,
    OrganisationActions,
    LessonsActions,
    ProgressActions,
    SessionActions,
    SocialActions,
    TipsActions,
    FilesActions,
    ActivityActions {}

export type RequestType = keyof Requests;
export type OriginalData<K extends RequestType> = Requests[K]['data'];
export type RequestBody<K extends RequestType> = Requests[K]['body'];

/**
 * A request type that `PlainActions` lists too is left out, or its start would need both sets of
 * fields: `LOGOUT` starts with `logoutConfig` and no `opId`, but still has derived endings.
 */
type StartFields = {
  [K in Exclude<RequestType, keyof PlainActions>]: {
    readonly payload: OriginalData<K>;
    readonly cid: string | null;
    readonly opId: number;
  };
};
type ResolvedFields = {
  [K in RequestType as Resolved<K>]: {
    readonly payload: RequestBody<K>;
    readonly cid: string | null;
    readonly originalData: OriginalData<K>;
    readonly opId: number;
  };
};
/**
 * No `cid` here, unlike in the other two: a handler of failures has `originalData` and `opId` to
 * go by.
 */
type RejectedFields = {
  [K in RequestType as Rejected<K>]: {
    readonly payload: RequestError;
    readonly originalData: OriginalData<K>;
    readonly opId: number;
  };
};

/** The fields of every action, by its type. */
export type ActionFields = PlainActions & StartFields & ResolvedFields & RejectedFields;

export type ActionType = keyof ActionFields;
export type ActionOf<K extends ActionType> = { readonly type: K } & ActionFields[K];
/**
 * A union with one member for each type, so that a check of `type` narrows the other fields;
 * `ActionOf<ActionType>` would lose that link.
 */
export type Action = { [K in ActionType]: ActionOf<K> }[ActionType];
