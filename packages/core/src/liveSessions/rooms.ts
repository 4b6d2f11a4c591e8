import { usableOf } from '../common/usable';
import {
  getLearningSessionSocket,
  getMemberLearningSessionSocket,
  getMemberSocketStatus,
} from '../session/sockets';
import { CHANGE_ROOM } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { getUserId } from '../users/selectors';
import type { LessonSessionRecord } from './records';
import { getRoom, selectLiveSession } from './selectors';
import { LIVE_SESSION } from './shapes';
import type { SendStatus } from './steps';
import { updateLiveSession } from './thunks';

const JOIN = 'join-lesson-session';
const LEAVE = 'leave-lesson-session';

/** So long after a loss the device joins again, whether or not the connection has told of its return. */
const REJOIN_DELAY = 2000;

/** How many screens show each room. One that is opened again appears before the old one has slid away. */
const screens = new Map<string, number>();

const countScreen = (roomId: string, by: 1 | -1): number => {
  const count = (screens.get(roomId) ?? 0) + by;
  screens.set(roomId, count);
  return count;
};

/** Keeps the device in a session's room, and the store as the server pushes it, until the returned function is called. */
export const joinRoom =
  (roomId: string): Thunk<() => void> =>
  (dispatch, getState) => {
    const socket = getLearningSessionSocket();
    const timers = new Set<ReturnType<typeof setTimeout>>();
    const tell = (event: string) => socket.emit(event, { roomId, userId: getUserId(getState()) });
    const rejoin = () => {
      socket.connect();
      tell(JOIN);
    };
    const listeners = Object.entries({
      updated: (pushed: unknown) => {
        const session = usableOf<LessonSessionRecord>('A pushed live session', LIVE_SESSION, pushed);
        // The screen outlives a logout by a moment.
        if (session && getUserId(getState())) dispatch(updateLiveSession(session));
      },
      reconnect: () => tell(JOIN),
      disconnect: () => timers.add(setTimeout(rejoin, REJOIN_DELAY)),
    });

    countScreen(roomId, 1);
    dispatch({ type: CHANGE_ROOM, sessionId: roomId, room: 'open' });
    tell(JOIN);
    for (const [event, listener] of listeners) socket.on(event, listener);
    return () => {
      if (countScreen(roomId, -1) === 0) {
        if (selectLiveSession(getState(), roomId)) tell(LEAVE);
        if (getRoom(getState(), roomId) === 'open') dispatch({ type: CHANGE_ROOM, sessionId: roomId });
      }
      for (const [event, listener] of listeners) socket.off(event, listener);
      for (const timer of timers) clearTimeout(timer);
    };
  };

/** Ends the learner's part in a session, until they enter it again. */
export const leaveForGood =
  (sessionId: string): Thunk =>
  (dispatch) => {
    dispatch({ type: CHANGE_ROOM, sessionId, room: 'left' });
  };

export interface RemoteConnection {
  readonly pushSessionStatusUpdate: SendStatus;
  readonly leave: () => void;
}

/** The presenter's line to the server. It tells how the connection stands, at once and at each change. */
export function connectRemote(room: string, onChange: (isConnected: boolean) => void): RemoteConnection {
  const socket = getMemberLearningSessionSocket();
  const onConnect = () => onChange(true);
  const onDisconnect = () => onChange(false);

  onChange(getMemberSocketStatus() === 'connected');
  socket.emit(JOIN, room);
  socket.on('connect', onConnect);
  socket.on('disconnect', onDisconnect);
  return {
    pushSessionStatusUpdate: (statusData) => socket.emit('statusUpdate', { statusData, room }),
    leave() {
      socket.off('connect', onConnect);
      socket.off('disconnect', onDisconnect);
      socket.emit(LEAVE, room);
    },
  };
}
