import { lessonFromSession } from '@meridane/core/lessons/selectors';
import { bindRunToSession } from '@meridane/core/liveSessions/participation';
import { joinRoom } from '@meridane/core/liveSessions/rooms';
import { isPresenterOf, selectLiveSession } from '@meridane/core/liveSessions/selectors';
import type { Thunk } from '@meridane/core/state/store';
import { useEffect } from 'react';
import { useAppDispatch } from '../../../components/state/hooks';
import { goToHome } from '../../../navigation/actions';

const enter =
  (sessionId: string): Thunk<(() => void) | undefined> =>
  (dispatch, getState) => {
    const session = selectLiveSession(getState(), sessionId);
    const lesson = lessonFromSession(getState(), session);
    const leave = session && dispatch(joinRoom(sessionId));
    if (!lesson) dispatch(goToHome());
    else if (!isPresenterOf(getState(), sessionId)) dispatch(bindRunToSession(lesson, sessionId));
    return leave;
  };

/** Takes part in a session for as long as the component is mounted. */
export function useRoom(sessionId: string): void {
  const dispatch = useAppDispatch();
  useEffect(() => dispatch(enter(sessionId)), [dispatch, sessionId]);
}
