import { io, type Socket } from 'socket.io-client';

/** A connection to one namespace of a socket server. It reconnects by itself, and can be closed and reopened. */
export interface SocketConnection {
  readonly connected: boolean;
  emit(event: string, ...args: readonly unknown[]): void;
  /** The events "connect", "disconnect" and "reconnect" tell how the connection itself stands. */
  on(event: string, listener: SocketListener): void;
  off(event: string, listener?: SocketListener): void;
  connect(): void;
  disconnect(): void;
}
export type SocketListener = Parameters<Socket['on']>[1];

const FIRST_DELAY = 100;

/** Connects to a namespace. A lost connection is tried again without end, until `disconnect`. */
export function openSocket(address: string): SocketConnection {
  const socket = io(address, {
    transports: ['websocket'],
    reconnectionDelay: FIRST_DELAY,
    reconnectionAttempts: Number.POSITIVE_INFINITY,
  });
  let retry: ReturnType<typeof setTimeout> | undefined;
  socket.on('disconnect', (reason) => {
    // A server that shuts down says goodbye, and the library takes that for a wish to be left alone.
    if (reason === 'io server disconnect') retry = setTimeout(() => socket.connect(), FIRST_DELAY);
  });
  return {
    get connected() {
      return socket.connected;
    },
    emit: (event, ...args) => void socket.emit(event, ...args),
    // That a lost connection is back, the library tells only to the manager of all namespaces.
    on: (event, listener) =>
      void (event === 'reconnect' ? socket.io.on(event, listener) : socket.on(event, listener)),
    off: (event, listener) =>
      void (event === 'reconnect' ? socket.io.off(event, listener) : socket.off(event, listener)),
    connect: () => void socket.connect(),
    disconnect: () => {
      clearTimeout(retry);
      socket.disconnect();
    },
  };
}
