/*
 * Joins the reducers of the single slices into one function from state and action to the next
 * state. Each action is offered to each slice in turn, and a slice reducer sees only its own part,
 * as it was before the action. The results are collected in a copy of the root that is made only
 * once a slice really differs. Code that compares the root or a slice by identity can thus tell
 * what an action touched.
 */
import type { Action } from '@meridane/core/state/actions';
import { initialState, type RootState, type SliceKey } from '@meridane/core/state/rootState';
import type { SliceReducer } from './sliceReducer';
import { appContext } from './slices/appContext';
import { appContextNatif } from './slices/appContextNatif';
import { appParams } from './slices/appParams';
import { authors } from './slices/authors';
import { avatars } from './slices/avatars';
import { badgeRules } from './slices/badgeRules';
import { badges } from './slices/badges';
import { battles } from './slices/battles';
import { categories } from './slices/categories';
import { comment } from './slices/comment';
import { files } from './slices/files';
import { lessonRecommandations } from './slices/lessonRecommandations';
import { lessonSession } from './slices/lessonSession';
import { lessonsActive } from './slices/lessonsActive';
import { lessonsActivity } from './slices/lessonsActivity';
import { lessonsCatalog } from './slices/lessonsCatalog';
import { lessonsChapters } from './slices/lessonsChapters';
import { lessonsExternal } from './slices/lessonsExternal';
import { lessonsPrivate } from './slices/lessonsPrivate';
import { lessonsShare } from './slices/lessonsShare';
import { lessonsSuggestion } from './slices/lessonsSuggestion';
import { loadingStatus } from './slices/loadingStatus';
import { managerStats } from './slices/managerStats';
import { memberDesign } from './slices/memberDesign';
import { memberTips } from './slices/memberTips';
import { notificationSystem } from './slices/notificationSystem';
import { offlineFiles } from './slices/offlineFiles';
import { portalSystem } from './slices/portalSystem';
import { revision } from './slices/revision';
import { revisions } from './slices/revisions';
import { score } from './slices/score';
import { timelineActions } from './slices/timelineActions';
import { timelineRules } from './slices/timelineRules';
import { tips } from './slices/tips';
import { tipsActive } from './slices/tipsActive';
import { tipsMetrics } from './slices/tipsMetrics';
import { tracks } from './slices/tracks';
import { userActivity } from './slices/userActivity';
import { userGroups } from './slices/userGroups';
import { userNotifications } from './slices/userNotifications';
import { userProfile } from './slices/userProfile';
import { users } from './slices/users';
import { widgets } from './slices/widgets';

/**
 * Ties each slice key to a reducer of just that slice's state, so a slice added to RootState
 * without a reducer here doesn't compile.
 */
type Reducers = { readonly [K in SliceKey]: SliceReducer<RootState[K]> };

/**
 * The order decides only who is called first, not the outcome, since no reducer sees what another
 * has just returned.
 */
const reducers: Reducers = {
  appContextNatif,
  notificationSystem,
  portalSystem,
  appParams,
  files,
  offlineFiles,
  appContext,
  badges,
  avatars,
  categories,
  lessonsActive,
  lessonRecommandations,
  lessonsShare,
  widgets,
  userProfile,
  lessonSession,
  lessonsPrivate,
  lessonsCatalog,
  lessonsExternal,
  lessonsActivity,
  managerStats,
  userGroups,
  users,
  memberTips,
  tips,
  tipsActive,
  tipsMetrics,
  battles,
  revision,
  revisions,
  userNotifications,
  memberDesign,
  badgeRules,
  userActivity,
  lessonsChapters,
  comment,
  score,
  tracks,
  authors,
  loadingStatus,
  lessonsSuggestion,
  timelineActions,
  timelineRules,
};

/**
 * Taken once, when the module loads. The cast holds because the type above demands exactly the
 * slice keys.
 */
const keys = Object.keys(reducers) as readonly SliceKey[];

/** The root reducer: each slice gets its own part; when none changes, the state stays the same object. */
export function buildReducers(): (state: RootState | undefined, action: Action) => RootState {
  return (state = initialState, action) => {
    let changed: RootState | undefined;
    // The type parameter keeps the reducer and its part of the state together for one key; with a
    // plain union of keys the compiler couldn't match them.
    const reduceSlice = <K extends SliceKey>(key: K) => {
      const next = reducers[key](state[key], action);
      // Compares by identity only, which suffices because sliceReducer hands back the old object
      // when no field differs.
      if (next === state[key]) return;
      // The first slice that changes makes the copy and later ones write into it: an action that
      // changes two slices copies the root once, and the other slices keep their objects. The
      // state passed in is never written to.
      changed ??= { ...state };
      Object.assign(changed, { [key]: next });
    };
    for (const key of keys) reduceSlice(key);
    return changed ?? state;
  };
}
