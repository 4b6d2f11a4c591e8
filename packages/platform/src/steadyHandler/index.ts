import { useCallback, useLayoutEffect, useRef } from 'react';

/**
 * A stable callback, which calls the handler of the component's latest render. Owners write handlers anew at each
 * render; the rows of a list that gets this one need not be drawn again, nor an effect that calls it be run again.
 */
export function useSteadyHandler<A extends readonly unknown[], R>(
  handler: (...args: A) => R,
): (...args: A) => R;
export function useSteadyHandler<A extends readonly unknown[]>(
  handler: ((...args: A) => void) | undefined,
): ((...args: A) => void) | undefined;
export function useSteadyHandler<A extends readonly unknown[]>(
  handler: ((...args: A) => void) | undefined,
): ((...args: A) => void) | undefined {
  const latest = useRef(handler);
  useLayoutEffect(() => {
    latest.current = handler;
  });
  const steady = useCallback((...args: A) => latest.current?.(...args), []);
  return handler && steady;
}
