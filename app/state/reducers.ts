import type { Action } from '@meridane/core/state/actions';
import { initialState, type RootState, type SliceKey } from '@meridane/core/state/rootState';
import type { SliceReducer } from './sliceReducer';
import { tracks } from './tracks';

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
  badges: passive(initialState.badges),
  avatars: passive(initialState.avatars),
  categories: passive(initialState.categories),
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
  managerStats: passive(initialState.managerStats),
  userGroups: passive(initialState.userGroups),
  users: passive(initialState.users),
  memberTips: passive(initialState.memberTips),
  tips: passive(initialState.tips),
  tipsActive: passive(initialState.tipsActive),
  tipsMetrics: passive(initialState.tipsMetrics),
  battles: passive(initialState.battles),
  revision: passive(initialState.revision),
  revisions: passive(initialState.revisions),
  userNotifications: passive(initialState.userNotifications),
  memberDesign: passive(initialState.memberDesign),
  badgeRules: passive(initialState.badgeRules),
  userActivity: passive(initialState.userActivity),
  lessonsChapters: passive(initialState.lessonsChapters),
  comment: passive(initialState.comment),
  score: passive(initialState.score),
  tracks: tracks,
  authors: passive(initialState.authors),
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
