import type { CategoryRecord } from '../categories/records';
import type { Collection } from '../common/collection';
import type { NativeAppsInfos } from '../design/records';
import type { DiscussionRecord } from '../discussions/records';
import type { UserGroupRecord } from '../groups/records';
import type { LessonRecord } from '../lessons/records';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { AuthorProfileRecord } from '../users/peopleRecords';
import type { UserProfileRecord } from '../users/profile';
import type { ConsoleConfig } from './config/records';
import type { CreatorGroupRecord } from './creatorGroups/records';
import type { CatalogEntry, LessonModification, SuggestionRecord } from './lessons/records';
import type { AccessingAccountRecord, GivenAuthorisation } from './rights/records';
import type { MemberTrackRecord } from './tracks/records';

export interface MemberUserProfileState {
  readonly options?: readonly string[];
  readonly profile?: UserProfileRecord;
  readonly authorProfile?: AuthorProfileRecord;
  readonly accessingAccounts?: readonly AccessingAccountRecord[];
  readonly login?: string;
  readonly email?: string;
}

export interface MemberLessonState {
  readonly lessons?: ById<LessonRecord>;
  /** As the server last stored them, while they are edited. */
  readonly originalLessons?: ById<LessonRecord>;
  /** What the next entry of the history starts from. */
  readonly lastSyncVersion?: LessonRecord;
  /** By lesson, as is the next. */
  readonly modifications?: ById<readonly LessonModification[]>;
  /** What the channel of the editors says of them, passed on as it comes. */
  readonly connectedUsers?: ById<unknown>;
  readonly bookmarkedCapsules?: { readonly data?: Collection<LessonRecord> };
  readonly hierarchieCatalog?: readonly CatalogEntry[];
  readonly since?: string | null;
}

/** The slices that a console's store adds; the app's store holds none of them. */
export interface ConsoleSlices {
  readonly memberUserProfile?: MemberUserProfileState;
  readonly memberAuthorisations?: { readonly authorisations?: Collection<GivenAuthorisation> };
  readonly memberUserGroups?: { readonly statsRestrictedUserGroups?: ById<UserGroupRecord> };
  readonly memberCreatorGroups?: {
    readonly creatorGroups?: Collection<CreatorGroupRecord>;
    readonly treeNodeExpandedStatusByCreatorGroupId?: ById<boolean>;
  };
  readonly memberConfig?: { readonly data?: ConsoleConfig; readonly nativeAppsInfos?: NativeAppsInfos };
  readonly memberCategories?: { readonly categories?: Collection<CategoryRecord | null | undefined> };
  readonly memberLesson?: MemberLessonState;
  readonly memberDiscussion?: { readonly discussions?: Collection<DiscussionRecord> };
  readonly memberTracks?: {
    readonly tracks?: ById<MemberTrackRecord>;
    /** Those of the parent account. */
    readonly parentTracks?: ById<MemberTrackRecord>;
  };
  readonly memberSuggestions?: { readonly suggestions?: Collection<SuggestionRecord> };
}

/** Both are absent while members act for themselves. */
export interface ActingIds {
  readonly actingUserId?: string | null;
  readonly actingAuthorisationId?: string | null;
}

/** All that it adds is optional: the app's own state is one, too. */
export interface ConsoleState extends RootState, ConsoleSlices {
  readonly appContext: RootState['appContext'] & ActingIds & { readonly locale?: string };
}
