import type { Action } from '@meridane/core/state/actions';
import { initialState, type RootState, type SliceKey } from '@meridane/core/state/rootState';
import { authors } from './authors';
import { avatars } from './avatars';
import { badgeRules } from './badgeRules';
import { badges } from './badges';
import { categories } from './categories';
import { managerStats } from './managerStats';
import { score } from './score';
import type { SliceReducer } from './sliceReducer';
import { tracks } from './tracks';
import { userGroups } from './userGroups';
import { userNotifications } from './userNotifications';
import { users } from './users';

/** A slice that nothing changes yet. */
const passive =
  <S>(initial: S): SliceReducer<S> =>
  (state = initial) =>
    state;

type Reducers = { readonly [K in SliceKey]: SliceReducer<RootState[K]> };

const reducers: Reducers = {
  appContextNatif: passive(initialState.appContextNatif),
  notificationSystem: passive(initialState.notificationSystem),
  portalSystem: passive(initialState.portalSystem),
  appParams: passive(initialState.appParams),
  files: passive(initialState.files),
  offlineFiles: passive(initialState.offlineFiles),
  appContext: passive(initialState.appContext),
  badges: badges,
  avatars: avatars,
  categories: categories,
  lessonsActive: passive(initialState.lessonsActive),
  lessonRecommandations: passive(initialState.lessonRecommandations),
  lessonsShare: passive(initialState.lessonsShare),
  widgets: passive(initialState.widgets),
  userProfile: passive(initialState.userProfile),
  lessonSession: passive(initialState.lessonSession),
  lessonsPrivate: passive(initialState.lessonsPrivate),
  lessonsCatalog: passive(initialState.lessonsCatalog),
  lessonsExternal: passive(initialState.lessonsExternal),
  lessonsActivity: passive(initialState.lessonsActivity),
  managerStats: managerStats,
  userGroups: userGroups,
  users: users,
  memberTips: passive(initialState.memberTips),
  tips: passive(initialState.tips),
  tipsActive: passive(initialState.tipsActive),
  tipsMetrics: passive(initialState.tipsMetrics),
  battles: passive(initialState.battles),
  revision: passive(initialState.revision),
  revisions: passive(initialState.revisions),
  userNotifications: userNotifications,
  memberDesign: passive(initialState.memberDesign),
  badgeRules: badgeRules,
  userActivity: passive(initialState.userActivity),
  lessonsChapters: passive(initialState.lessonsChapters),
  comment: passive(initialState.comment),
  score: score,
  tracks: tracks,
  authors: authors,
  loadingStatus: passive(initialState.loadingStatus),
  lessonsSuggestion: passive(initialState.lessonsSuggestion),
  timelineActions: passive(initialState.timelineActions),
  timelineRules: passive(initialState.timelineRules),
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
