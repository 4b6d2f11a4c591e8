import type { Server } from 'socket.io';
import type { LearningState } from './state';

/** One line per namespace: a function that listens on it. */
type Namespace = (sockets: Server, state: LearningState) => void;

const namespaces: readonly Namespace[] = [];

export function connectSockets(sockets: Server, state: LearningState): void {
  for (const connect of namespaces) connect(sockets, state);
}
