import { reportException } from '@meridane/platform/crashReporting';
import { onNextFrame } from '@meridane/platform/interactions';
import {
  catchError,
  debounceTime,
  EMPTY,
  merge,
  mergeAll,
  mergeMap,
  type Observable,
  Subject,
  startWith,
  take,
  tap,
} from 'rxjs';
import { fetchBattles } from '../battles/thunks';
import { fetchUserCategories } from '../categories/thunks';
import { now } from '../common/clock';
import { inTurns } from '../common/turns';
import { isCatalogModuleEnabled } from '../design/switches';
import { fetchAllDesigns, fetchConfig } from '../design/thunks';
import { fetchManagedUserGroups, fetchUserGroups } from '../groups/thunks';
import { fetchLessonsAhead } from '../lessons/ahead';
import {
  fetchAllPrivateLessonsSinceLastUpdate,
  fetchCatalogSinceLastUpdate,
  fetchExternalPrivateLessons,
  fetchLessonsActivity,
  type PrivateLessons,
} from '../lessons/thunks';
import { fetchLessonSessions } from '../liveSessions/thunks';
import { fetchUserNotifications } from '../notifications/thunks';
import { fetchLessonsActive } from '../progress/thunks';
import { MaxRefresh, type RefreshKey } from '../requests/refresh';
import { isRequestError, whatFailed } from '../requests/refusals';
import type { Answer } from '../requests/request';
import { GLOBAL_LOADING } from '../state/appActionTypes';
import { resolve } from '../state/lifecycle';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import { fetchTimelineRules } from '../timeline/thunks';
import { fetchActiveTips, fetchTips, fetchUserTipsMetrics } from '../tips/thunks';
import { getEnabledTrackIds } from '../tracks/selectors';
import { fetchUserTracks } from '../tracks/thunks';
import { fetchProAvatars } from '../users/avatarThunks';
import { fetchBadgesRules, fetchCustomBadges, fetchUserBadges } from '../users/badgeThunks';
import { fetchUser } from '../users/thunks';
import { getSetbacks, type Setbacks } from './setbacks';

type Fetched = Answer | PrivateLessons;

type Fetch = Thunk<Observable<Fetched>>;

interface Fetches {
  readonly first: readonly Fetch[];
  readonly beside: readonly Fetch[];
  /** They begin when the first ones have ended. */
  readonly behind: readonly Fetch[];
}

/** Everything that a learner sees, each list since its last change where the server can tell. */
const fetches = (state: RootState): Fetches => ({
  // After years the lists of lessons take long. These tell which ones the home begins with.
  first: [fetchLessonsActive(state.lessonsActive.since), fetchLessonsActivity()],
  // The home opens with the tracks. A phone sends a few requests at a time: these are for what it shows.
  beside: [
    fetchUserTracks(),
    fetchAllDesigns(),
    fetchUserGroups(state.userGroups.since),
    fetchUserCategories(state.categories.since),
    fetchProAvatars(state.avatars.since),
    fetchExternalPrivateLessons(getEnabledTrackIds(state)),
    fetchLessonSessions(),
    fetchTips(),
    fetchUserTipsMetrics(),
    fetchActiveTips(),
  ],
  behind: [
    fetchLessonsAhead(),
    fetchAllPrivateLessonsSinceLastUpdate(),
    fetchUserBadges(),
    fetchUserNotifications(),
    fetchUser(),
    fetchBattles(),
    fetchBadgesRules(),
    fetchCustomBadges(),
    fetchConfig(),
    fetchTimelineRules(),
    fetchManagedUserGroups(),
    ...(isCatalogModuleEnabled(state) ? [fetchCatalogSinceLastUpdate()] : []),
  ],
});

/**
 * In milliseconds. A server that stalls over one list must not hold up the others for as long as it is waited for. While
 * its pages come, they wait.
 */
const LONGEST_SILENCE = 10_000;

/** The slice of a failed request knows of it; what failed in our own code nobody else would tell. */
function passOver(error: unknown): Observable<never> {
  if (error instanceof Error) reportException(error);
  return EMPTY;
}

/** When the server last told something in a pass. */
let lastNews = 0;
let lastBegin = 0;

/** Says whether to make the request that is remembered by this key. */
type Choice = (setbacks: Setbacks, key: string) => boolean;

/** What has not come, or only in part, is remembered: unless the server refuses it, it can be had later. */
const request =
  (isAsked: Choice): Thunk<Observable<Fetched>> =>
  (dispatch, getState) => {
    const setbacks = dispatch(getSetbacks());
    const ask = (thunk: Fetch, key: string): Observable<Fetched> => {
      if (!isAsked(setbacks, key)) return EMPTY;
      const failed = (error: unknown) => {
        if (isRequestError(error) && whatFailed(error) !== 'record') setbacks.add(key, null);
        return passOver(error);
      };
      return dispatch(thunk).pipe(tap({ complete: () => setbacks.forget(key) }), catchError(failed));
    };
    const { first, beside, behind } = fetches(getState());
    const arriving = new Subject<Fetched>();
    const isTurn = arriving.pipe(startWith(undefined), debounceTime(LONGEST_SILENCE), take(1));
    const requests = [
      merge(...first.map((fetch, place) => ask(fetch, `fetch first ${place}`))).pipe(tap(arriving)),
      ...beside.map((fetch, place) => ask(fetch, `fetch beside ${place}`)),
      ...behind
        .map((fetch, place) => ask(fetch, `fetch behind ${place}`))
        .map((asked) => isTurn.pipe(mergeMap(() => asked))),
    ];
    const note = () => {
      lastNews = now();
    };
    // Sent in one go, so many requests would hold back the first screen.
    return inTurns(requests).pipe(mergeAll(), tap(note));
  };

/**
 * Brings the device up to date with all that the learner sees. The stream never fails and completes when every
 * request has ended, also without network or when the session ends meanwhile.
 */
export const fetchAll = (): Thunk<Observable<Fetched>> => (dispatch) => {
  dispatch({ type: GLOBAL_LOADING });
  lastBegin = now();
  const requests = dispatch(request(() => true));
  // Whoever waits for the data goes on before the app stops showing that it loads.
  const end = () => onNextFrame(() => dispatch({ type: resolve(GLOBAL_LOADING) }));
  return requests.pipe(tap({ complete: end }));
};

/** Asks again for what the last pass has not brought, with pauses that grow as long as it fails. */
export const fetchMissing = (): Thunk<Observable<Fetched>> => (dispatch, getState) =>
  getState().appContextNatif['global-loading']
    ? EMPTY
    : dispatch(request((setbacks, key) => setbacks.has(key) && !setbacks.isPausing(key, null)));

/** In milliseconds. A phone is put down and taken up again all the time. */
const FRESH_FOR = 5 * 60_000;

/**
 * For somebody who comes back to an app that has stayed in memory, or to the network: fetches everything, or only what
 * failed if the rest has come in the last minutes.
 */
export const catchUp = (): Thunk<Observable<Fetched>> => (dispatch, getState) => {
  // A pass that was left in the middle may bring what was new then.
  const isLoading = getState().appContextNatif['global-loading'];
  const latest = isLoading ? Math.max(lastBegin, lastNews) : lastNews;
  // A clock that was set back must not hold the news until it has caught up.
  const isFresh = Math.abs(now() - latest) < FRESH_FOR;
  return dispatch(isFresh ? fetchMissing() : fetchAll());
};

const guard = MaxRefresh(300);

export const refreshAll =
  ({ cacheKey }: { readonly cacheKey?: RefreshKey } = {}): Thunk<Observable<Fetched>> =>
  (dispatch) =>
    guard(() => dispatch(fetchAll()), cacheKey);
