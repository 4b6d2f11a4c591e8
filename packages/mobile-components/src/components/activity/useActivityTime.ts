import { suspendUserActivity } from '@meridane/core/activity/thunks';
import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import type { Thunk } from '@meridane/core/state/store';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect } from 'react';
import { useAppDispatch } from '../state/hooks';

/** The tracker that came last, while its time is counted. A screen that slides away outlives the coming of the next. */
let tracked: { readonly subjectId: string | null } | undefined;

/** Counts the time spent on a lesson, a tip or the like, which `start` opens the record for, while it is mounted. */
export function useActivityTime(subjectId: string | null, start: () => Thunk): void {
  const dispatch = useAppDispatch();
  const begin = useSteadyHandler(() => dispatch(start()));
  useEffect(() => {
    if (tracked?.subjectId !== subjectId) {
      if (tracked) dispatch(suspendUserActivity());
      begin();
    }
    const own = { subjectId };
    tracked = own;
    return () => {
      if (tracked !== own) return;
      tracked = undefined;
      dispatch(suspendUserActivity());
      // The app may be on its way to the background, where no timer would write it.
      void fastUpdatePersitedData();
    };
  }, [dispatch, subjectId, begin]);
}
