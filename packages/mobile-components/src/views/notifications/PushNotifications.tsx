import { linkUnPressed } from '@meridane/core/context/actions';
import { hideSearch } from '@meridane/core/filters/actions';
import { hidePagePortals } from '@meridane/core/portals/portals';
import { toggleCgusDisplay } from '@meridane/core/session/actions';
import type { Thunk } from '@meridane/core/state/store';
import type { PushNotification } from '@meridane/platform/push/types';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { useRequest } from '../../components/state/useRequest';
import { closeDiscussions } from '../discussions/closeDiscussions';
import { destinationOfPush } from './destinations';
import { NotificationLoadingModal } from './push/NotificationLoadingModal';
import { listenToPushes, registerDevice } from './push/pushListener';

/** These lie over all pages: the destination would open unseen beneath them. */
const inFront =
  (open: Thunk): Thunk =>
  (dispatch, getState) => {
    dispatch(closeDiscussions());
    dispatch(linkUnPressed());
    dispatch(hideSearch());
    if (getState().appContext.displayCgus) dispatch(toggleCgusDisplay());
    dispatch(hidePagePortals());
    dispatch(open);
  };

/** Leads to where an opened push points. Closing its dialog cancels nothing. */
export function PushNotifications() {
  const dispatch = useAppDispatch();
  const { send } = useRequest();
  const [loading, setLoading] = useState(false);
  const closeLoading = () => setLoading(false);
  const handleNotificationCategory = useSteadyHandler(({ extra }: PushNotification) => {
    if (typeof extra !== 'string' || !extra) return;
    setLoading(true);
    send(destinationOfPush(extra), {
      next: (open) => {
        // The lookup may end later: it also queues the files of the lessons that it has fetched.
        closeLoading();
        dispatch(inFront(open));
      },
      error: closeLoading,
      complete: closeLoading,
    });
  });
  useEffect(() => listenToPushes(handleNotificationCategory), [handleNotificationCategory]);
  // To the token of a user who has left that user's pushes would go on coming.
  const hasOldToken = useAppSelector(({ appContextNatif }) => appContextNatif.traces?.includes('pushes'));
  useEffect(() => (hasOldToken ? undefined : registerDevice(dispatch)), [dispatch, hasOldToken]);
  return loading && <NotificationLoadingModal onClose={closeLoading} />;
}
