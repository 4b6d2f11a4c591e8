import { type Static, type TSchema, Type } from '@sinclair/typebox';
import { Value } from '@sinclair/typebox/value';
import type { Socket, Server as SocketServer } from 'socket.io';
import type { LiveSession } from '../content/types';
import { runListenersOf } from '../routes/activeLessons';
import { liveSessionsOf } from '../routes/liveSessions';
import { kept, type LearningState } from '../state';
import { resultsOf, takeStep } from './results';

export const LEARNER_NAMESPACE = '/v1/learner/learning-session';
export const MEMBER_NAMESPACE = '/v1/member/learning-session';

export type SocketEvent = {
  readonly namespace: string;
  readonly event: string;
  readonly data: unknown;
  /** The data has not the form that the event takes, and was passed over. */
  readonly isWrong: boolean;
};

/** Every event that came in, the oldest first. */
export const socketEventsOf = kept((): SocketEvent[] => []);

const seat = Type.Object({ roomId: Type.String(), userId: Type.String() });
const statusUpdate = Type.Object({
  room: Type.String(),
  statusData: Type.Object({
    presenterScreen: Type.String(),
    clientScreen: Type.String(),
    updateTime: Type.String(),
  }),
});

/** The rooms of live sessions: whatever changes a session sends the whole of it to everybody in its room. */
export function serveLiveRooms(sockets: SocketServer, state: LearningState): void {
  const learners = sockets.of(LEARNER_NAMESPACE);
  /** Whose device each connection is. */
  const users = new Map<string, string>();

  function publish(roomId: string, step = (session: LiveSession) => session): void {
    const known = liveSessionsOf(state).get(roomId);
    if (!known) return;
    const session = step(known);
    const present = new Set(Array.from(learners.adapter.rooms.get(roomId) ?? [], (id) => users.get(id)));
    for (const presenter of known.presenters) present.delete(presenter);
    const resultData = { users: present.size, ...resultsOf(state, session) };
    const published = { ...session, resultData, lastUpdate: new Date().toISOString() };
    liveSessionsOf(state).set(roomId, published);
    learners.to(roomId).emit('updated', published);
  }

  function on<S extends TSchema>(socket: Socket, event: string, form: S, handle?: (data: Static<S>) => void) {
    socket.on(event, (data: unknown) => {
      const isRight = Value.Check(form, data);
      socketEventsOf(state).push({ namespace: socket.nsp.name, event, data, isWrong: !isRight });
      if (isRight) handle?.(data);
    });
  }

  learners.on('connection', (socket) => {
    const leave = (roomId: string) => {
      void socket.leave(roomId);
      publish(roomId);
    };
    on(socket, 'join-lesson-session', seat, ({ roomId, userId }) => {
      users.set(socket.id, userId);
      void socket.join(roomId);
      publish(roomId);
    });
    on(socket, 'leave-lesson-session', seat, ({ roomId }) => leave(roomId));
    socket.on('disconnecting', () => {
      for (const roomId of [...socket.rooms]) leave(roomId);
      users.delete(socket.id);
    });
  });

  sockets.of(MEMBER_NAMESPACE).on('connection', (socket) => {
    // Nothing is sent to a remote, and one that has lost its connection does not join again: it needs no room.
    on(socket, 'join-lesson-session', Type.String());
    on(socket, 'leave-lesson-session', Type.String());
    on(socket, 'statusUpdate', statusUpdate, ({ room, statusData }) =>
      publish(room, (session) => takeStep(session, statusData)),
    );
  });

  runListenersOf(state).add(({ _lessonSessionId }) => _lessonSessionId && publish(_lessonSessionId));
}

/** Ends the connections to a namespace as a failing network does. A device that is offline can't come back. */
export function cutSockets(sockets: SocketServer, namespace: string): void {
  for (const socket of sockets.of(namespace).sockets.values()) socket.conn.close();
}
