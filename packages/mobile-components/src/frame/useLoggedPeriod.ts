import { startUserActivity, suspendUserActivity } from '@meridane/core/activity/thunks';
import { getCurrentOwnerMemberId } from '@meridane/core/context/organisation';
import { finishLogouts } from '@meridane/core/session/traces';
import { PULL_INITIAL_LESSON_FROM_DB, STORE_FINISHED_RUNS } from '@meridane/core/state/actionTypes';
import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import type { Thunk } from '@meridane/core/state/store';
import { catchUp, fetchAll, fetchMissing } from '@meridane/core/sync/fetchAll';
import { resetSynchronisation, stopSynchronisation } from '@meridane/core/sync/synchronisation';
import { onAppStateChange } from '@meridane/platform/appState';
import { onBackButton } from '@meridane/platform/backButton';
import { onConnection } from '@meridane/platform/connection';
import { setLoggedScope } from '@meridane/platform/crashReporting';
import { afterInteractions } from '@meridane/platform/interactions';
import { useEffect, useState } from 'react';
import { type Observable, takeLast } from 'rxjs';
import { RETRY_INTERVAL } from '../components/errors/UnlessFailed';
import { useAppDispatch, useAppSelector } from '../components/state/hooks';
import { usePoll } from '../components/state/usePoll';
import { goBack } from '../navigation/actions';

/** The first screen has the phone for itself before the device sends what waits. */
const SYNCHRONISATION_DELAY = 125;
/** As long as a first touch may take, when the app comes back to the foreground. */
const CATCH_UP_DELAY = 500;

const store = (): Thunk<Promise<void>> => async (dispatch) => {
  await fastUpdatePersitedData();
  dispatch({ type: STORE_FINISHED_RUNS });
};

/** Fetches all data of the user; what does not come stays as it was stored. */
export const refresh =
  (fetch = fetchAll): Thunk =>
  (dispatch) => {
    dispatch(fetch()).subscribe({ complete: () => void dispatch(store()) });
  };

/** Its only answer comes at the end, if anything has arrived. */
const fetchMissingAtOnce = (): Thunk<Observable<unknown>> => (dispatch) =>
  dispatch(fetchMissing()).pipe(takeLast(1));

const begin = (): Thunk => (dispatch, getState) => {
  setLoggedScope(getState().userProfile._id, undefined);
  dispatch(startUserActivity(null, 'launch'));
  dispatch(suspendUserActivity());
  dispatch({ type: PULL_INITIAL_LESSON_FROM_DB });
  // A login shows that the server is within reach again.
  dispatch(finishLogouts());
};

const hasOwnLessons = (): Thunk<boolean> => (_dispatch, getState) => !!getState().lessonsPrivate.since;

/** Does what goes on while a user is logged in; false until it has begun. */
export function useLoggedPeriod(): boolean {
  const dispatch = useAppDispatch();
  const ownerMemberId = useAppSelector(getCurrentOwnerMemberId);
  const [hasBegun, setHasBegun] = useState(false);

  useEffect(() => {
    dispatch(begin());
    // Registered before the screens' own handlers, this one is asked last. It never lets a press leave the app.
    const release = onBackButton(() => {
      dispatch(goBack());
      return true;
    });
    const callOff = afterInteractions(() => dispatch(resetSynchronisation()), SYNCHRONISATION_DELAY);
    setHasBegun(true);
    return () => {
      release();
      callOff();
      dispatch(stopSynchronisation());
      setLoggedScope(undefined, undefined);
    };
  }, [dispatch]);

  useEffect(() => {
    let callOff = () => {};
    const resume = () => {
      // What has failed pauses, but not longer than there is reason to.
      dispatch(resetSynchronisation());
      // Who takes up the phone wants to press something first.
      callOff();
      callOff = afterInteractions(() => dispatch(refresh(catchUp)), CATCH_UP_DELAY);
    };
    const releases = [
      onConnection(resume),
      onAppStateChange((state) => {
        if (state === 'active') resume();
      }),
    ];
    return () => {
      callOff();
      for (const release of releases) release();
    };
  }, [dispatch]);

  useEffect(() => {
    if (!ownerMemberId) return;
    const ask = () => dispatch(refresh());
    // After a restart the home has what it shows, and is drawn first.
    if (dispatch(hasOwnLessons())) return afterInteractions(ask, SYNCHRONISATION_DELAY);
    ask();
  }, [dispatch, ownerMemberId]);

  usePoll(fetchMissingAtOnce, {
    interval: RETRY_INTERVAL,
    isOn: !!ownerMemberId,
    startsLate: true,
    onAnswer: () => void dispatch(store()),
  });

  return hasBegun;
}
