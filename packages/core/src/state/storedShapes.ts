/*
 * Fits a stored state to the record shapes that the current code works with. KEPT mirrors the root
 * state, slice by slice and field by field, and names the shape of the records in each.
 * storedInShape hands that table and the stored state to usableOf, and falls back to an empty
 * state when nothing comes back. The shapes are imported from the modules of their own domains, so
 * a change to a record's shape there takes effect on stored records as well.
 */
import { ACTIVITY } from '../activity/shapes';
import { CATEGORY } from '../categories/shapes';
import { byKey, needed, type ShapeOf } from '../common/shape';
import { usableOf } from '../common/usable';
import { WIDGETS } from '../design/records';
import { MEMBER_CONFIG, SUPPORT, TEXT_BY_LOCALE } from '../design/shapes';
import { DISCUSSION } from '../discussions/shapes';
import { GROUP } from '../groups/shapes';
import { LESSON } from '../lessons/shapes';
import { LIVE_SESSION } from '../liveSessions/shapes';
import { NOTIFICATION } from '../notifications/shapes';
import { BATTLE, LESSON_ACTIVITY, RUN } from '../progress/shapes';
import { GROUP_STATS, MANAGED_USER_STATS, MANAGED_USERS } from '../team/shapes';
import { TIMELINE_ACTION } from '../timeline/shapes';
import { MOODS_OF_TIPS, TIP, VIEWING } from '../tips/shapes';
import { TRACK } from '../tracks/shapes';
import * as users from '../users/shapes';
import { WIDGET_DATA } from '../widgets/shapes';
import type { StoredState } from './restore';
import type { RootState, SliceKey } from './rootState';

/**
 * Puts the shape of a widget's data inside that of its WidgetState, with the flags and the data
 * all marked as needed. The const type parameter and `as const` keep literals such as 'flag' from
 * widening to string, which would lose what ShapeOf compares.
 */
const widget = <const S>(data: S) =>
  ({
    loading: needed('flag'),
    error: needed('flag'),
    hasFetchData: needed('flag'),
    data: needed(data),
  }) as const;

/** What the slices keep of records that came from the server. */
const KEPT: {
  /**
   * Ties the table to RootState: a shape that does not match the type of its field fails to
   * compile. Both levels are optional, though, so a new slice or field that keeps server records
   * compiles without an entry and has to be added here by hand. NonNullable lets a shape describe
   * the value of a field that may also be absent or null.
   */
  readonly [K in SliceKey]?: { readonly [F in keyof RootState[K]]?: ShapeOf<NonNullable<RootState[K][F]>> };
} = {
  appContext: {
    allConfigs: [MEMBER_CONFIG],
    supportInfos: SUPPORT,
    tosContent: TEXT_BY_LOCALE,
    tosUrl: TEXT_BY_LOCALE,
  },
  authors: { authors: byKey(users.AUTHOR) },
  avatars: { avatars: byKey(users.AVATAR) },
  badgeRules: { badgeRules: byKey(users.BADGE_RULE) },
  badges: { badges: byKey(users.BADGE), badgesCustom: byKey(users.CUSTOM_BADGE) },
  battles: {
    battles: byKey(BATTLE),
    tempBattles: byKey(BATTLE),
    battleActiveLessonUpdates: byKey(RUN),
  },
  categories: { categories: byKey(CATEGORY) },
  comment: { discussions: byKey(DISCUSSION) },
  lessonRecommandations: { relatedContent: byKey({ lessons: needed([LESSON]) }) },
  lessonSession: { lessonSessions: byKey(LIVE_SESSION) },
  lessonsActive: {
    lessonsActive: byKey(RUN),
    lessonsActiveHistory: byKey(byKey(RUN)),
    lessonsActiveTemp: byKey(RUN),
    lessonsActiveArchiveTemp: byKey(RUN),
    lessonsActiveRivals: byKey(RUN),
  },
  lessonsActivity: { lessonsActivity: byKey(LESSON_ACTIVITY) },
  lessonsPrivate: { lessonsPrivate: byKey(LESSON) },
  managerStats: {
    globalStats: byKey(GROUP_STATS),
    managedUsers: byKey(MANAGED_USERS),
    managedUserStats: MANAGED_USER_STATS,
  },
  memberDesign: { allDesigns: byKey(MEMBER_CONFIG) },
  memberTips: { tips: byKey(TIP), tempTips: byKey(TIP) },
  score: { scores: byKey(users.GROUP_SCORE), scoreByCapsule: byKey([users.SCOREBOARD_ENTRY]) },
  timelineActions: { actions: [TIMELINE_ACTION] },
  tips: { tips: byKey(TIP) },
  tipsActive: { tipsActive: byKey(VIEWING), tipsActivePersisted: byKey(VIEWING) },
  tipsMetrics: { metrics: MOODS_OF_TIPS },
  tracks: { tracks: byKey(TRACK) },
  userActivity: { userActivities: byKey(ACTIVITY) },
  userGroups: { userGroups: byKey(GROUP), demoGroups: [GROUP], managedGroups: [GROUP] },
  userNotifications: { userNotifications: byKey(NOTIFICATION) },
  userProfile: users.PROFILE,
  users: { users: byKey(users.LESSON_USER) },
  widgets: {
    [WIDGETS.AUTHOR_SMALL]: widget(WIDGET_DATA[WIDGETS.AUTHOR_SMALL]),
    [WIDGETS.GLOBAL_STATS_SMALL]: widget(WIDGET_DATA[WIDGETS.GLOBAL_STATS_SMALL]),
    [WIDGETS.RANKING_SMALL]: widget(WIDGET_DATA[WIDGETS.RANKING_SMALL]),
  },
};

/** A stored state as this version of the app knows it: an earlier one may have kept records as they came. */
export const storedInShape = (stored: StoredState): StoredState =>
  usableOf<StoredState>('The stored state', KEPT, stored) ?? {};
