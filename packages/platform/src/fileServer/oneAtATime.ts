import { Observable } from 'rxjs';
import { taskQueue } from '../taskQueue';

export interface RunningServer {
  /** Without a slash at the end. */
  readonly address: string;
  readonly stop: () => Promise<void>;
}

/** Serves a folder to this device alone, from when it gives the address until nobody listens any more. */
export type ServeFolder = (folder: string, port: number) => Observable<string>;

/** A device runs one server: each start waits until the one before has stopped. */
export function oneAtATime(start: (folder: string, port: number) => Promise<RunningServer>): ServeFolder {
  let running: RunningServer | undefined;
  const inTurn = taskQueue();
  const stop = async (): Promise<void> => {
    const server = running;
    running = undefined;
    // One that can't be stopped has crashed, and is in nobody's way.
    await server?.stop().catch(() => undefined);
  };

  return (folder, port) =>
    new Observable((listener) => {
      let own: RunningServer | undefined;
      inTurn(async () => {
        if (listener.closed) return;
        await stop();
        own = await start(folder, port);
        running = own;
        listener.next(own.address);
      }).catch((error) => listener.error(error));
      return () => void inTurn(async () => (own === running ? stop() : undefined));
    });
}
