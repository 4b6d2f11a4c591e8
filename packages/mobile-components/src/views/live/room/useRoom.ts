import { lessonFromSession } from '@meridane/core/lessons/selectors';
import { bindRunToSession } from '@meridane/core/liveSessions/participation';
import { joinRoom } from '@meridane/core/liveSessions/rooms';
import { isPresenterOf, selectLiveSession } from '@meridane/core/liveSessions/selectors';
import type { Thunk } from '@meridane/core/state/store';
import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { goToHome } from '../../../navigation/actions';

const enter =
  (sessionId: string): Thunk<(() => void) | undefined> =>
  (dispatch, getState) => {
    const session = selectLiveSession(getState(), sessionId);
    const leave = session && dispatch(joinRoom(sessionId));
    if (!lessonFromSession(getState(), session)) dispatch(goToHome());
    return leave;
  };

const bind =
  (sessionId: string): Thunk =>
  (dispatch, getState) => {
    const lesson = lessonFromSession(getState(), selectLiveSession(getState(), sessionId));
    if (lesson && !isPresenterOf(getState(), sessionId)) dispatch(bindRunToSession(lesson, sessionId));
  };

/** Takes part in a session for as long as the component is mounted. */
export function useRoom(sessionId: string): void {
  const dispatch = useAppDispatch();
  useEffect(() => dispatch(enter(sessionId)), [dispatch, sessionId]);
  // While somebody waits in the room, a run of another device may arrive and take the place of the session's.
  const runOfSession = useAppSelector(
    (state) => lessonFromSession(state, selectLiveSession(state, sessionId))?.lessonActive?._lessonSessionId,
  );
  useEffect(() => {
    if (runOfSession !== sessionId) dispatch(bind(sessionId));
  }, [dispatch, sessionId, runOfSession]);
}
