/*
 * Joins the room on mount and leaves it on unmount or when the session id changes.
 */
import { lessonFromSession } from '@meridane/core/lessons/selectors';
import { joinRoom } from '@meridane/core/liveSessions/rooms';
import { selectLiveSession } from '@meridane/core/liveSessions/selectors';
import type { Thunk } from '@meridane/core/state/store';
import { useEffect } from 'react';
import { useAppDispatch } from '../../../components/state/hooks';
import { goToHome } from '../../../navigation/actions';

const enter =
  (sessionId: string): Thunk<(() => void) | undefined> =>
  (dispatch, getState) => {
    // Without a session nothing is joined and there is nothing to clean up.
    const session = selectLiveSession(getState(), sessionId);
    const leave = session && dispatch(joinRoom(sessionId));
    // Tested after joining: a session without its lesson goes home, and leave still runs on
    // unmount.
    if (!lessonFromSession(getState(), session)) dispatch(goToHome());
    return leave;
  };

/** Takes part in a session for as long as the component is mounted. */
export function useRoom(sessionId: string): void {
  const dispatch = useAppDispatch();
  useEffect(() => dispatch(enter(sessionId)), [dispatch, sessionId]);
}
