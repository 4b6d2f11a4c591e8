import { initialAppContext } from './slices/appContext';
import { initialAppContextNatif } from './slices/appContextNatif';
import { initialAppParams } from './slices/appParams';
import { initialAuthors } from './slices/authors';
import { initialAvatars } from './slices/avatars';
import { initialBadgeRules } from './slices/badgeRules';
import { initialBadges } from './slices/badges';
import { initialBattles } from './slices/battles';
import { initialCategories } from './slices/categories';
import { initialComment } from './slices/comment';
import { initialFiles } from './slices/files';
import { initialLessonRecommandations } from './slices/lessonRecommandations';
import { initialLessonSession } from './slices/lessonSession';
import { initialLessonsActive } from './slices/lessonsActive';
import { initialLessonsActivity } from './slices/lessonsActivity';
import { initialLessonsCatalog } from './slices/lessonsCatalog';
import { initialLessonsChapters } from './slices/lessonsChapters';
import { initialLessonsExternal } from './slices/lessonsExternal';
import { initialLessonsPrivate } from './slices/lessonsPrivate';
import { initialLessonsShare } from './slices/lessonsShare';
import { initialLessonsSuggestion } from './slices/lessonsSuggestion';
import { initialLoadingStatus } from './slices/loadingStatus';
import { initialManagerStats } from './slices/managerStats';
import { initialMemberDesign } from './slices/memberDesign';
import { initialMemberTips } from './slices/memberTips';
import { initialNotificationSystem } from './slices/notificationSystem';
import { initialOfflineFiles } from './slices/offlineFiles';
import { initialPortalSystem } from './slices/portalSystem';
import { initialRevision } from './slices/revision';
import { initialRevisions } from './slices/revisions';
import { initialScore } from './slices/score';
import { initialTimelineActions } from './slices/timelineActions';
import { initialTimelineRules } from './slices/timelineRules';
import { initialTips } from './slices/tips';
import { initialTipsActive } from './slices/tipsActive';
import { initialTipsMetrics } from './slices/tipsMetrics';
import { initialTracks } from './slices/tracks';
import { initialUserActivity } from './slices/userActivity';
import { initialUserGroups } from './slices/userGroups';
import { initialUserNotifications } from './slices/userNotifications';
import { initialUserProfile } from './slices/userProfile';
import { initialUsers } from './slices/users';
import { initialWidgets } from './slices/widgets';

/** All that the app knows: one record, each part owned by one reducer. */
export const initialState = {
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

export type RootState = Readonly<typeof initialState>;
export type SliceKey = keyof RootState;
