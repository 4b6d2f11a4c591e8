/*
 * Holds the presenter's connection to one session and turns a step into a dispatch that sends
 * through it. The connection lives in a ref, so a deferred step uses the one that is current when
 * it runs.
 */
import { lessonFromSession } from '@meridane/core/lessons/selectors';
import { connectRemote, type RemoteConnection } from '@meridane/core/liveSessions/rooms';
import { selectLiveSession } from '@meridane/core/liveSessions/selectors';
import type { LiveStep } from '@meridane/core/liveSessions/steps';
import { useEffect, useRef, useState } from 'react';
import { useAppDispatch } from '../../../components/state/hooks';

/** Takes a step from the session as it is then. False when nothing was sent. */
export type TakeStep = (step: LiveStep) => boolean;

export function useRemote(sessionId: string) {
  const dispatch = useAppDispatch();
  const [socketConnected, setSocketConnected] = useState(false);
  const connection = useRef<RemoteConnection>(undefined);
  useEffect(() => {
    const remote = connectRemote(sessionId, setSocketConnected);
    connection.current = remote;
    // The ref is emptied before leaving, so a late step finds no sender and returns false.
    return () => {
      connection.current = undefined;
      remote.leave();
    };
  }, [sessionId]);

  const takeStep: TakeStep = (step) =>
    dispatch((_, getState) => {
      // Read at the time of the call, not of the render, so a step starts from the latest status.
      const session = selectLiveSession(getState(), sessionId);
      const lesson = lessonFromSession(getState(), session);
      const send = connection.current?.pushSessionStatusUpdate;
      return !!session && !!lesson && !!send && dispatch(step(lesson, session, send));
    });
  return { socketConnected, takeStep };
}
