import { startUserActivity, suspendUserActivity } from '@meridane/core/activity/thunks';
import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import { useEffect } from 'react';
import { useAppDispatch } from '../state/hooks';

/** The tracker that came last, while its time is counted. A screen that slides away outlives the coming of the next. */
let tracked: { readonly lessonId: string | null } | undefined;

interface UserActivityTrackerProps {
  readonly lesson?: { readonly _id: string };
  /** The time counts for a memorize session, not for a lesson. */
  readonly memorize?: boolean;
}

/** Counts learning time as long as it is there. */
export function UserActivityTracker({ lesson, memorize = false }: UserActivityTrackerProps) {
  const dispatch = useAppDispatch();
  const lessonId = memorize ? null : (lesson?._id ?? null);
  useEffect(() => {
    if (tracked?.lessonId !== lessonId) {
      if (tracked) dispatch(suspendUserActivity());
      dispatch(startUserActivity(lessonId, memorize ? 'memorize' : 'learn'));
    }
    const own = { lessonId };
    tracked = own;
    return () => {
      if (tracked !== own) return;
      tracked = undefined;
      dispatch(suspendUserActivity());
      // The app may be on its way to the background, where no timer would write it.
      void fastUpdatePersitedData();
    };
  }, [dispatch, lessonId, memorize]);
  return null;
}
