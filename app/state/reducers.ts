import type { Action } from '@meridane/core/state/actions';
import { initialState, type RootState, type SliceKey } from '@meridane/core/state/rootState';
import { appContext } from './appContext';
import { appContextNatif } from './appContextNatif';
import { appParams } from './appParams';
import { authors } from './authors';
import { avatars } from './avatars';
import { badgeRules } from './badgeRules';
import { badges } from './badges';
import { battles } from './battles';
import { categories } from './categories';
import { comment } from './comment';
import { files } from './files';
import { lessonRecommandations } from './lessonRecommandations';
import { lessonSession } from './lessonSession';
import { lessonsActive } from './lessonsActive';
import { lessonsActivity } from './lessonsActivity';
import { lessonsCatalog } from './lessonsCatalog';
import { lessonsChapters } from './lessonsChapters';
import { lessonsExternal } from './lessonsExternal';
import { lessonsPrivate } from './lessonsPrivate';
import { lessonsShare } from './lessonsShare';
import { lessonsSuggestion } from './lessonsSuggestion';
import { loadingStatus } from './loadingStatus';
import { managerStats } from './managerStats';
import { memberDesign } from './memberDesign';
import { memberTips } from './memberTips';
import { notificationSystem } from './notificationSystem';
import { offlineFiles } from './offlineFiles';
import { portalSystem } from './portalSystem';
import { revision } from './revision';
import { revisions } from './revisions';
import { score } from './score';
import type { SliceReducer } from './sliceReducer';
import { timelineActions } from './timelineActions';
import { timelineRules } from './timelineRules';
import { tips } from './tips';
import { tipsActive } from './tipsActive';
import { tipsMetrics } from './tipsMetrics';
import { tracks } from './tracks';
import { userActivity } from './userActivity';
import { userGroups } from './userGroups';
import { userNotifications } from './userNotifications';
import { userProfile } from './userProfile';
import { users } from './users';
import { widgets } from './widgets';

type Reducers = { readonly [K in SliceKey]: SliceReducer<RootState[K]> };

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

const keys = Object.keys(reducers) as readonly SliceKey[];

/** The root reducer: each slice gets its own part; when none changes, the state stays the same object. */
export function buildReducers(): (state: RootState | undefined, action: Action) => RootState {
  return (state = initialState, action) => {
    let changed: RootState | undefined;
    const reduceSlice = <K extends SliceKey>(key: K) => {
      const next = reducers[key](state[key], action);
      if (next === state[key]) return;
      changed ??= { ...state };
      Object.assign(changed, { [key]: next });
    };
    for (const key of keys) reduceSlice(key);
    return changed ?? state;
  };
}

export default buildReducers;
