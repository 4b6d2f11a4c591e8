import { type AppContextState, initialAppContext } from './slices/appContext';
import { type AppContextNatifState, initialAppContextNatif } from './slices/appContextNatif';
import { type AppParamsState, initialAppParams } from './slices/appParams';
import { type AuthorsState, initialAuthors } from './slices/authors';
import { type AvatarsState, initialAvatars } from './slices/avatars';
import { type BadgeRulesState, initialBadgeRules } from './slices/badgeRules';
import { type BadgesState, initialBadges } from './slices/badges';
import { type BattlesState, initialBattles } from './slices/battles';
import { type CategoriesState, initialCategories } from './slices/categories';
import { type CommentState, initialComment } from './slices/comment';
import { type FilesState, initialFiles } from './slices/files';
import {
  initialLessonRecommandations,
  type LessonRecommandationsState,
} from './slices/lessonRecommandations';
import { initialLessonSession, type LessonSessionState } from './slices/lessonSession';
import { initialLessonsActive, type LessonsActiveState } from './slices/lessonsActive';
import { initialLessonsActivity, type LessonsActivityState } from './slices/lessonsActivity';
import { initialLessonsCatalog, type LessonsCatalogState } from './slices/lessonsCatalog';
import { initialLessonsChapters, type LessonsChaptersState } from './slices/lessonsChapters';
import { initialLessonsExternal, type LessonsExternalState } from './slices/lessonsExternal';
import { initialLessonsPrivate, type LessonsPrivateState } from './slices/lessonsPrivate';
import { initialLessonsShare, type LessonsShareState } from './slices/lessonsShare';
import { initialLessonsSuggestion, type LessonsSuggestionState } from './slices/lessonsSuggestion';
import { initialLoadingStatus, type LoadingStatusState } from './slices/loadingStatus';
import { initialManagerStats, type ManagerStatsState } from './slices/managerStats';
import { initialMemberDesign, type MemberDesignState } from './slices/memberDesign';
import { initialMemberTips, type MemberTipsState } from './slices/memberTips';
import { initialNotificationSystem, type NotificationSystemState } from './slices/notificationSystem';
import { initialOfflineFiles, type OfflineFilesState } from './slices/offlineFiles';
import { initialPortalSystem, type PortalSystemState } from './slices/portalSystem';
import { initialRevision, type RevisionState } from './slices/revision';
import { initialRevisions, type RevisionsState } from './slices/revisions';
import { initialScore, type ScoreState } from './slices/score';
import { initialTimelineActions, type TimelineActionsState } from './slices/timelineActions';
import { initialTimelineRules, type TimelineRulesState } from './slices/timelineRules';
import { initialTips, type TipsState } from './slices/tips';
import { initialTipsActive, type TipsActiveState } from './slices/tipsActive';
import { initialTipsMetrics, type TipsMetricsState } from './slices/tipsMetrics';
import { initialTracks, type TracksState } from './slices/tracks';
import { initialUserActivity, type UserActivityState } from './slices/userActivity';
import { initialUserGroups, type UserGroupsState } from './slices/userGroups';
import { initialUserNotifications, type UserNotificationsState } from './slices/userNotifications';
import { initialUserProfile, type UserProfileState } from './slices/userProfile';
import { initialUsers, type UsersState } from './slices/users';
import { initialWidgets, type WidgetsState } from './slices/widgets';

/** All that the app knows: one record, each part owned by one reducer. */
export interface RootState {
  readonly appContextNatif: AppContextNatifState;
  readonly notificationSystem: NotificationSystemState;
  readonly portalSystem: PortalSystemState;
  readonly appParams: AppParamsState;
  readonly files: FilesState;
  readonly offlineFiles: OfflineFilesState;
  readonly appContext: AppContextState;
  readonly badges: BadgesState;
  readonly avatars: AvatarsState;
  readonly categories: CategoriesState;
  readonly lessonsActive: LessonsActiveState;
  readonly lessonRecommandations: LessonRecommandationsState;
  readonly lessonsShare: LessonsShareState;
  readonly widgets: WidgetsState;
  readonly userProfile: UserProfileState;
  readonly lessonSession: LessonSessionState;
  readonly lessonsPrivate: LessonsPrivateState;
  readonly lessonsCatalog: LessonsCatalogState;
  readonly lessonsExternal: LessonsExternalState;
  readonly lessonsActivity: LessonsActivityState;
  readonly managerStats: ManagerStatsState;
  readonly userGroups: UserGroupsState;
  readonly users: UsersState;
  readonly memberTips: MemberTipsState;
  readonly tips: TipsState;
  readonly tipsActive: TipsActiveState;
  readonly tipsMetrics: TipsMetricsState;
  readonly battles: BattlesState;
  readonly revision: RevisionState;
  readonly revisions: RevisionsState;
  readonly userNotifications: UserNotificationsState;
  readonly memberDesign: MemberDesignState;
  readonly badgeRules: BadgeRulesState;
  readonly userActivity: UserActivityState;
  readonly lessonsChapters: LessonsChaptersState;
  readonly comment: CommentState;
  readonly score: ScoreState;
  readonly tracks: TracksState;
  readonly authors: AuthorsState;
  readonly loadingStatus: LoadingStatusState;
  readonly lessonsSuggestion: LessonsSuggestionState;
  readonly timelineActions: TimelineActionsState;
  readonly timelineRules: TimelineRulesState;
}

export type SliceKey = keyof RootState;

export const initialState: RootState = {
  appContextNatif: initialAppContextNatif,
  notificationSystem: initialNotificationSystem,
  portalSystem: initialPortalSystem,
  appParams: initialAppParams,
  files: initialFiles,
  offlineFiles: initialOfflineFiles,
  appContext: initialAppContext,
  badges: initialBadges,
  avatars: initialAvatars,
  categories: initialCategories,
  lessonsActive: initialLessonsActive,
  lessonRecommandations: initialLessonRecommandations,
  lessonsShare: initialLessonsShare,
  widgets: initialWidgets,
  userProfile: initialUserProfile,
  lessonSession: initialLessonSession,
  lessonsPrivate: initialLessonsPrivate,
  lessonsCatalog: initialLessonsCatalog,
  lessonsExternal: initialLessonsExternal,
  lessonsActivity: initialLessonsActivity,
  managerStats: initialManagerStats,
  userGroups: initialUserGroups,
  users: initialUsers,
  memberTips: initialMemberTips,
  tips: initialTips,
  tipsActive: initialTipsActive,
  tipsMetrics: initialTipsMetrics,
  battles: initialBattles,
  revision: initialRevision,
  revisions: initialRevisions,
  userNotifications: initialUserNotifications,
  memberDesign: initialMemberDesign,
  badgeRules: initialBadgeRules,
  userActivity: initialUserActivity,
  lessonsChapters: initialLessonsChapters,
  comment: initialComment,
  score: initialScore,
  tracks: initialTracks,
  authors: initialAuthors,
  loadingStatus: initialLoadingStatus,
  lessonsSuggestion: initialLessonsSuggestion,
  timelineActions: initialTimelineActions,
  timelineRules: initialTimelineRules,
};
