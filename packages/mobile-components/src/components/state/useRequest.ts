import type { RequestError } from '@meridane/core/state/lifecycle';
import type { Thunk } from '@meridane/core/state/store';
import { reportException } from '@meridane/platform/crashReporting';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useCallback, useEffect, useInsertionEffect, useRef, useState } from 'react';
import type { Observable } from 'rxjs';
import { useAppDispatch } from './hooks';

/** What a screen does about its request; all of it may be left to the slices. */
export interface RequestHandlers<T> {
  readonly next?: (answer: T) => void;
  readonly error?: (error: RequestError) => void;
  readonly complete?: () => void;
}

export interface Requester {
  /** The same function for the component's life. The one it gives stops waiting: the request goes on unheard. */
  readonly send: <T>(request: Thunk<Observable<T>>, handlers?: RequestHandlers<T>) => () => void;
  /** An answer is being waited for. */
  readonly isRunning: boolean;
}

/** The slice of a failed request knows of it; what failed in our own code nobody else would tell. */
export function reportOwnFault(error: unknown): void {
  if (error instanceof Error) reportException(error);
}

/**
 * Sends requests for a screen. They outlive it, or their slices would stay "loading" for ever; their handlers are
 * called only while it is mounted.
 */
export function useRequest(): Requester {
  const dispatch = useAppDispatch();
  const [running, setRunning] = useState(0);
  const isGone = useRef(false);
  // Of all effects only this one goes on in a modal that is hidden for a while.
  useInsertionEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);

  const send = useCallback(
    <T>(request: Thunk<Observable<T>>, handlers: RequestHandlers<T> = {}) => {
      const answers = dispatch(request);
      let isAwaited = true;
      const isHeard = () => isAwaited && !isGone.current;
      const end = (last?: () => void) => {
        if (!isHeard()) return;
        isAwaited = false;
        setRunning((count) => count - 1);
        last?.();
      };
      setRunning((count) => count + 1);
      answers.subscribe({
        next: (answer) => isHeard() && handlers.next?.(answer),
        error: (error: RequestError) => {
          reportOwnFault(error);
          end(() => handlers.error?.(error));
        },
        complete: () => end(handlers.complete),
      });
      return () => end();
    },
    [dispatch],
  );
  return { send, isRunning: running > 0 };
}

/** Sends one request when the component mounts, and leaves its outcome to the slices. */
export function useRequestOnMount(request: () => Thunk<Observable<unknown>>): void {
  const dispatch = useAppDispatch();
  const send = useSteadyHandler(() => dispatch(request()).subscribe({ error: reportOwnFault }));
  useEffect(() => void send(), [send]);
}
