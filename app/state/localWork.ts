import { now } from '@meridane/core/common/clock';
import { filterValues, mapValues } from '@meridane/core/common/collection';
import { isWaiting } from '@meridane/core/discussions/items';
import type { ActionOf } from '@meridane/core/state/actions';
import { REHYDRATE_STATE, type StoredState } from '@meridane/core/state/restore';
import type { RootState } from '@meridane/core/state/rootState';
import type { ById } from '@meridane/core/state/status';
import { closed } from './slices/userActivity';

// What a user has made and the server may not have yet: some collections of some slices

/** What exists on this device only and goes with a change of organisation. */
export const workForOrganisation = ({
  lessonsActive: { lessonsActiveTemp, lessonsActiveArchiveTemp },
  battles: { battles, tempBattles, battleActiveLessonUpdates },
  tipsActive: { tipsActive },
  tipsMetrics: { actions },
  badges: { badgesToMarkAsRead },
  lessonsActivity: { lessonsRatingTemp },
}: RootState): StoredState => ({
  lessonsActive: { lessonsActiveTemp, lessonsActiveArchiveTemp },
  battles: {
    // One that the server has meanwhile stands there with the sides as they were played; here, as they were at first.
    tempBattles: filterValues(tempBattles, ({ clientId }) => !battles[clientId]),
    battleActiveLessonUpdates,
  },
  tipsActive: { tipsActive },
  tipsMetrics: { actions: filterValues(actions, ({ length }) => length > 0) },
  badges: { badgesToMarkAsRead },
  lessonsActivity: { lessonsRatingTemp },
});

/** What exists on this device only and stays with the user in every organisation. */
export const workOfUser = ({
  memberTips: { tempTips, uploads, frames },
  userActivity: { userActivities },
  comment: { discussions },
  lessonsShare,
  lessonsSuggestion,
  revisions: { revisions },
  userProfile: { unsent },
}: RootState): StoredState => ({
  memberTips: { tempTips, uploads, frames },
  // What is being counted ends with the session.
  userActivity: { userActivities: closed(userActivities, now()) },
  comment: {
    discussions: filterValues(
      discussions,
      ({ temp, toCreate, comments }) => !!temp || !!toCreate || !!comments?.some(isWaiting),
    ),
  },
  lessonsShare,
  lessonsSuggestion,
  revisions: { revisions: filterValues(revisions, ({ endTimeStamp }) => !!endTimeStamp) },
  userProfile: { unsent },
});

type Records = ById<unknown>;

/** Makes each collection of the work anew, from the kept one and the one that the state holds. */
export const combine = (
  work: StoredState,
  state: RootState,
  make: (kept: Records, current: Records) => Records,
): StoredState =>
  mapValues<object, object>({ ...work }, (collections, slice) =>
    mapValues<Records, Records>({ ...collections }, (kept, name) =>
      make(kept, Reflect.get(Reflect.get(state, slice), name)),
    ),
  );

/** Tells the slices which work they hold from now on. */
export const restoring = (state: RootState, work: StoredState): ActionOf<typeof REHYDRATE_STATE> => ({
  type: REHYDRATE_STATE,
  payload: mapValues<object, object>({ ...work }, (collections, slice) => ({
    ...Reflect.get(state, slice),
    ...collections,
  })),
});

export const isEmpty = (work: StoredState): boolean =>
  Object.values(work).every((slice) =>
    Object.values(slice).every((records) => Object.keys(records).length === 0),
  );
