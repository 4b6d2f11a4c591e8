/*
 * Gives the compiler the shape of the console's actions, keyed by action type. One table pairs a
 * request with the data its actions carry and the body of its answer; the other holds the fields
 * of actions that stand on their own. A few small interfaces are shared by entries that carry the
 * same fields. Both tables are merged into the app's own, so code typed by those sees the
 * console's entries too. Every import here is type-only and erased on compiling, so this module
 * loads nothing at run time.
 */
import type { CategoryRecord } from '../categories/records';
import type { UserGroupRecord } from '../groups/records';
import type { LessonRecord, TrackPlacement } from '../lessons/records';
import type * as Type from '../state/actionTypes';
import type { Answer } from '../state/lifecycle';
import type { Request } from '../state/request';
import type { ListAnswer } from '../state/status';
import type { AuthorProfileRecord } from '../users/peopleRecords';
import type { Person } from '../users/person';
import type { ConsoleConfig, GroupMappingCase, GroupMappingCondition } from './config/records';
import type { CreatorGroupRecord } from './creatorGroups/records';
import type { Cursus, CursusClass } from './cursuses/endpoints';
import type { HistoryEntry, NewHistoryEntry } from './history/endpoints';
import type { Draft, Identified, Maybe, Opaque } from './ids';
import type { CatalogEntry, LessonModification, SuggestionRecord } from './lessons/records';
import type { MemberNotification } from './notifications/endpoints';
import type { GivenAuthorisation } from './rights/records';
import type { ActingIds } from './state';
import type { MemberTrackRecord } from './tracks/records';

// The app's tables take the console's in from here, so that the app need not import the console.
// Types that learners use too stand in `state/actions/`.
declare module '../state/actions' {
  // The empty body is enough: declaring the interface again in the same module merges it with the
  // app's, and `extends` brings the entries in. A key that both tables had with incompatible types
  // would not compile.
  interface Requests extends ConsoleRequests {}
  interface PlainActions extends ConsoleActions {}
}

/** A request whose actions carry no data of their own. */
type Answered<Body = unknown> = Request<undefined, Body>;

/**
 * `parentGroup` has to be present but may hold no group: granting without one gives actions whose
 * `originalData` is `{ parentGroup: null }`.
 */
interface UnderGroup {
  readonly parentGroup: Maybe<string>;
}

/**
 * Wraps the whole notification under a key. Some entries below carry the bare record instead, so a
 * reader must look up which of the two it gets.
 */
interface AboutNotification {
  readonly notification: MemberNotification;
}

/**
 * Carries the id alone, so a reducer that needs the lesson itself has to find it by that id.
 */
interface AboutLesson {
  readonly lessonId: string;
}

/**
 * In `Request<Data, Body>` the first type is what the caller hands over with the request and finds
 * again as `originalData`; the second is what the server answers. Changing the first therefore
 * affects both the thunk that starts the request and the reducers that read its actions.
 */
interface ConsoleRequests {
  [Type.FETCH_MEDIA_LIST]: Answered<readonly Opaque[]>;
  [Type.UPLOAD_MEDIA]: Answered<Opaque>;
  [Type.REMOVE_MEDIA]: Request<{ readonly mediaId: string }, unknown>;
  /**
   * With no type given, the body is `unknown`: a reader has to narrow it before using any field.
   */
  [Type.ENABLE_SUBTITLE_ON_MEDIA]: Answered;

  [Type.FETCH_MEMBER_LESSONS_BY_USER]: Request<Identified, readonly LessonRecord[]>;
  [Type.FETCH_CATALOG]: Answered<readonly LessonRecord[]>;
  [Type.FETCH_HIERARCHIE_CATALOG]: Answered<readonly CatalogEntry[]>;
  [Type.FETCH_BOOKMARKED_CAPSULES]: Answered<readonly LessonRecord[]>;
  [Type.FETCH_LESSON_MODIFICATIONS_HISTORY]: Request<LessonRecord, readonly LessonModification[]>;
  [Type.LOAD_LESSON_VERSION]: Request<LessonRecord, LessonRecord>;
  [Type.GET_WEB_CONTENT_METADATA]: Answered;
  /**
   * The data may be undefined, so whoever reads it has to allow for a save that names no draft.
   * The answer is typed as a full record even where the data is a draft.
   */
  [Type.UPDATE_LESSON]: Request<Draft<LessonRecord> | undefined, LessonRecord>;
  [Type.IMPORT_LESSON_FROM_FILE]: Answered<LessonRecord>;
  [Type.FORK_LESSON]: Answered<LessonRecord>;
  [Type.VALIDATE_LESSON]: Request<AboutLesson, unknown>;
  [Type.SHARE_LESSON_TO_TRACKS]: Request<AboutLesson, unknown>;
  [Type.REMOVE_CAPSULE_FROM_TRACK]: Request<AboutLesson, unknown>;
  /**
   * The data is the list of placements itself, not an object around it, and it names no lesson
   * beside them.
   */
  [Type.UPDATE_LESSON_TRACK_ORGS]: Request<readonly TrackPlacement[], unknown>;
  /**
   * Beyond being an object, `data` has no declared shape, so its fields cannot be read without a
   * check.
   */
  [Type.UPDATE_MEMBER_LESSONS_SUBTRACKS]: Request<AboutLesson & { readonly data: object }, unknown>;
  [Type.ADD_LESSON_TO_TRACK]: Answered;
  [Type.ADD_CAPSULE_TO_CATALOG_TRACK]: Answered;
  [Type.REMOVE_CAPSULE_FROM_CATALOG_TRACK]: Answered;
  [Type.BOOKMARK_CAPSULE_FOR_DEPARTMENT]: Answered;
  [Type.UNBOOKMARK_CAPSULE_FOR_DEPARTMENT]: Answered;
  [Type.UPDATE_MEMBER_LESSONS_RANK]: Answered;
  [Type.UPDATE_LESSONS_CREATOR_GROUP]: Answered;
  [Type.UPDATE_LESSONS_CATEGORIES]: Answered;
  [Type.UPDATE_LESSONS_TRACKS]: Answered;

  [Type.ADD_LESSON_HISTORY_VERSION]: Request<NewHistoryEntry, unknown>;
  [Type.FETCH_LESSON_AUTOSAVE_HISTORY]: Answered<readonly HistoryEntry[]>;
  /**
   * Answers with a whole lesson, whereas the autosave history above answers with history entries.
   */
  [Type.FETCH_LESSON_HISTORY_VERSION_FROM_DATE]: Answered<LessonRecord>;

  /**
   * The body is a `ListAnswer` around the categories, not a bare array as in many other fetches
   * here. The two are not interchangeable for a reducer.
   */
  [Type.FETCH_MEMBER_CATEGORIES]: Answered<ListAnswer<CategoryRecord>>;
  [Type.CREATE_MEMBER_CATEGORY]: Answered<CategoryRecord>;
  [Type.UPDATE_MEMBER_CATEGORY]: Answered<CategoryRecord>;

  [Type.FETCH_MEMBER_TRACKS]: Answered<ListAnswer<MemberTrackRecord>>;
  /**
   * The answer is a bare list, unlike the `ListAnswer` of the general fetch, and the data tells
   * whose tracks they are.
   */
  [Type.FETCH_MEMBER_TRACKS_BY_USER]: Request<Identified, readonly MemberTrackRecord[]>;
  [Type.CREATE_MEMBER_TRACK]: Answered<MemberTrackRecord>;
  [Type.UPDATE_MEMBER_TRACK]: Answered<MemberTrackRecord>;
  /**
   * Carries the whole track, while removing a media or a notification carries only an id.
   */
  [Type.REMOVE_TRACK]: Request<MemberTrackRecord, unknown>;
  [Type.CREATE_CATALOG_TRACK]: Answered<MemberTrackRecord>;
  [Type.REMOVE_CATALOG_TRACK]: Answered;
  [Type.CREATE_INTRODUCTION_TRACK]: Answered<MemberTrackRecord>;
  [Type.REMOVE_INTRODUCTION_TRACK]: Answered;

  [Type.FETCH_STATS_RESTRICTED_USER_GROUPS]: Answered<readonly UserGroupRecord[]>;
  [Type.FETCH_USER_GROUPS_BY_USER]: Request<Identified, readonly UserGroupRecord[]>;
  [Type.FETCH_USERS_FROM_GROUP]: Request<UserGroupRecord, readonly Person[]>;
  [Type.FETCH_USER_GROUPS_USERS]: Answered<ListAnswer<Person>>;
  [Type.CREATE_USER_GROUP]: Answered<UserGroupRecord>;
  [Type.UPDATE_USER_GROUP]: Answered<UserGroupRecord>;
  [Type.UPDATE_USER_GROUP_MANAGERS]: Answered<UserGroupRecord>;
  /**
   * Both parts are needed, because the answer is `unknown` and so cannot be relied on to tell who
   * left which group.
   */
  [Type.REMOVE_USER_FROM_GROUP]: Request<
    { readonly group: UserGroupRecord; readonly userId: string },
    unknown
  >;
  [Type.UPDATE_GROUP_LOGINS_FROM_MAPPING]: Answered;
  [Type.IMPORT_GOOGLE_GROUPS]: Answered;

  [Type.FETCH_AUTHOR_PROFILE]: Answered<AuthorProfileRecord>;
  [Type.SYNC_UPDATE_USER_PROFILE]: Answered;
  [Type.SYNC_UPDATE_AUTHOR_PROFILE]: Answered;
  /**
   * The body is raw bytes, not a parsed record.
   */
  [Type.EXPORT_RGPD_PDF]: Answered<Uint8Array>;
  [Type.UPDATE_PROFILE_MERGE_NEEDED]: Answered;
  [Type.FETCH_MEMBER_OPTIONS]: Answered<readonly string[]>;

  [Type.FETCH_MEMBER_CONFIG]: Answered<ConsoleConfig>;
  [Type.CREATE_MEMBER_CONFIG]: Answered<ConsoleConfig>;
  /**
   * Data and answer have the same type, so the compiler will not notice if a reducer takes one for
   * the other.
   */
  [Type.UPDATE_MEMBER_CONFIG]: Request<ConsoleConfig, ConsoleConfig>;
  [Type.GENERATE_SCIM_TOKEN]: Answered;
  [Type.CHECK_UNIQUE_NAME]: Answered;

  [Type.FETCH_MEMBER_AUTHORISATIONS]: Answered<readonly GivenAuthorisation[]>;
  /**
   * The data is the group record itself, which lets a reducer tell whose authorisations have
   * arrived.
   */
  [Type.FETCH_MEMBER_AUTHORISATIONS_FOR_GROUP]: Request<CreatorGroupRecord, readonly GivenAuthorisation[]>;
  [Type.FETCH_ALL_CHILDREN_AUTHORISATIONS]: Answered<readonly GivenAuthorisation[]>;
  [Type.FETCH_MEMBER_GIVEN_AUTHORISATIONS]: Answered<readonly GivenAuthorisation[]>;
  [Type.ADD_MEMBER_DEPUTY_AUTHORISATION]: Request<UnderGroup, GivenAuthorisation>;
  [Type.UPDATE_MEMBER_DEPUTY_AUTHORISATION]: Request<UnderGroup, GivenAuthorisation>;
  /**
   * Adds the id to the parent group, since the answer is not typed as an authorisation.
   * Withdrawing `a` under group `g` gives `{ parentGroup: 'g', authId: 'a' }`.
   */
  [Type.REMOVE_MEMBER_DEPUTY_AUTHORISATION]: Request<UnderGroup & { readonly authId: string }, unknown>;

  [Type.FETCH_ALL_NOTIFICATIONS]: Answered<readonly MemberNotification[]>;
  [Type.FETCH_NOTIFICATION_HISTORY]: Request<AboutNotification, unknown>;
  [Type.FETCH_NOTIFICATION_TARGET_USERS]: Request<MemberNotification, unknown>;
  [Type.CREATE_NOTIFICATION]: Answered<MemberNotification>;
  [Type.UPDATE_NOTIFICATION]: Answered<MemberNotification>;
  [Type.DELETE_NOTIFICATION]: Request<{ readonly notificationId: string }, unknown>;
  [Type.SEND_NOTIFICATION]: Request<AboutNotification, unknown>;

  [Type.FETCH_USERS_ACTIVITIES]: Answered;
  /**
   * The key is `_lessonId` with an underscore, so `AboutLesson` does not fit here.
   */
  [Type.FETCH_USERS_ACTIVITIES_ON_CAPSULE]: Request<{ readonly _lessonId: string }, unknown>;
  [Type.FETCH_USERS_ACTIVITIES_ON_USER]: Request<{ readonly _userId: string }, unknown>;

  [Type.FETCH_CREATOR_GROUPS]: Answered<readonly CreatorGroupRecord[]>;
  [Type.CREATE_CREATOR_GROUP]: Answered<CreatorGroupRecord>;
  [Type.UPDATE_CREATOR_GROUP_BY_ID]: Answered<CreatorGroupRecord>;
  [Type.CHECK_CREATOR_GROUP_UNIQUE_NAME]: Answered;
  [Type.SEND_UPDATE_CREATOR_GROUP_TREE]: Answered;

  [Type.FETCH_ALL_SUGGESTIONS]: Answered<readonly SuggestionRecord[]>;
  [Type.UPDATE_SUGGESTION]: Request<SuggestionRecord, SuggestionRecord>;

  [Type.FETCH_CURSUSES]: Answered<readonly Cursus[]>;
  [Type.FETCH_CURSUS]: Answered<Cursus>;
  [Type.CREATE_CURSUS]: Answered<Cursus>;
  [Type.UPDATE_CURSUS]: Answered<Cursus>;
  [Type.REMOVE_CURSUS]: Answered;
  [Type.CREATE_CURSUS_CLASS]: Answered<CursusClass>;
  [Type.UPDATE_CURSUS_CLASS]: Answered<CursusClass>;
  [Type.REMOVE_CURSUS_CLASS]: Answered;
}

/**
 * `Readonly` guards only the first level of the fields. Given a primitive it changes nothing, so
 * `Payload<string>` is simply a string under `payload`.
 */
interface Payload<Fields> {
  readonly payload: Readonly<Fields>;
}

/**
 * The condition is named by its index, not by an id, so the index holds good only for the list of
 * conditions it was taken from.
 */
type ConditionEdit<Value> = Payload<{ case: GroupMappingCase; conditionIndex: number; value: Value }>;

/**
 * These actions have no answer to wait for. Their fields stand directly on the action unless the
 * entry uses `Payload`, which puts them one level deeper.
 */
interface ConsoleActions {
  [Type.FILESTACK_POPUP_OPEN]: { readonly fileStackActive: boolean };
  [Type.UPDATE_LOCAL_LESSON]: { readonly data: LessonRecord };
  [Type.UPDATE_LESSON_CANCEL]: object;
  [Type.LESSON_HISTORISATION_START]: object;
  /**
   * `data` may be undefined but cannot be left out, unlike `appliedPatches` further down, which is
   * optional.
   */
  [Type.LESSON_HISTORISATION_STORE_LAST_SYNC_VERSION]: { readonly data: LessonRecord | undefined };
  [Type.LESSON_HISTORISATION_SUCCESS]: { readonly diff: Answer };
  [Type.CLEAN_LAST_SYNC_VERSION]: object;
  [Type.UPDATE_CONNECTED_USERS]: { readonly data: AboutLesson & { readonly connectedUsers: unknown } };
  /**
   * Carries the lesson both as `originalLesson` and as `lesson`, so a reader can compare the two
   * without looking into the state.
   */
  [Type.APPLY_LESSON_PATCHES]: {
    readonly originalLesson: LessonRecord;
    readonly lesson: LessonRecord;
    readonly appliedPatches?: readonly HistoryEntry[];
  };

  [Type.SELECTED_ACTING_USER_ID]: ActingIds & { readonly actingUserGroupId?: Maybe<string> };
  [Type.CREATE_LOCAL_TRACK]: { readonly track: MemberTrackRecord };
  [Type.UPDATE_AUTHOR_PROFILE]: { readonly author: AuthorProfileRecord };
  [Type.UPDATE_NOTIFICATION_SEND_COMPLETION]: {
    readonly completion: number;
    readonly notificationId: string;
  };
  [Type.UPDATE_LESSON_USERS_ACTIVITIES_GRAPHS_STATS_GROUP_BY]: Payload<{ groupBy: string }>;

  /** The root groups. */
  [Type.UPDATE_LOCAL_CREATOR_GROUPS]: { readonly data: readonly CreatorGroupRecord[] };
  /** The group's id. */
  [Type.TOGGLE_TREE_NODE_EXPAND_STATUS_FOR_CREATOR_GROUP]: Payload<string>;

  [Type.UPDATE_CONFIG_LOCALY]: { readonly config: ConsoleConfig };
  [Type.ADD_GROUP_MAPPING_CASE]: Payload<{ case: GroupMappingCase }>;
  [Type.UPDATE_GROUP_MAPPING_CASE]: Payload<{ case: GroupMappingCase }>;
  [Type.REMOVE_GROUP_MAPPING_CASE]: Payload<{ caseId: string }>;
  [Type.ADD_GROUP_MAPPING_CASE_CONDITION]: Payload<{
    case: GroupMappingCase;
    condition: GroupMappingCondition;
  }>;
  /**
   * Removing takes the case's id, while adding and editing a condition take the whole case.
   */
  [Type.REMOVE_GROUP_MAPPING_CASE_CONDITION]: Payload<{ caseId: string; conditionIndex: number }>;
  [Type.UPDATE_GROUP_MAPPING_CASE_CONDITION_FIELD]: ConditionEdit<string>;
  [Type.UPDATE_GROUP_MAPPING_CASE_CONDITION_VALUES]: ConditionEdit<readonly unknown[]>;
}
