import { now } from '@meridane/core/common/clock';
import { useCallback, useLayoutEffect, useRef } from 'react';
import { BehaviorSubject } from 'rxjs';
import { useSubjectValue } from '../state/useSubjectValue';

/** A second press that comes sooner, in milliseconds, belongs to the one before. */
export const DOUBLE_PRESS = 300;

const isRaised = new BehaviorSubject(false);
let lowering: ReturnType<typeof setTimeout> | undefined;

function raise(duration: number): void {
  if (duration <= 0) return;
  clearTimeout(lowering);
  isRaised.next(true);
  lowering = setTimeout(() => isRaised.next(false), duration);
}

/** For a control that stands in the same place on the page that it opens: a double press would go two pages on. */
export const endPress = (): void => raise(DOUBLE_PRESS);

/**
 * For the view that holds a modal's content. The second half of a double press that closes the modal then meets
 * neither the page beneath nor the one that opens.
 */
export function useLastPress(): { readonly onStartShouldSetResponderCapture: () => boolean } {
  const last = useRef(Number.NEGATIVE_INFINITY);
  useLayoutEffect(
    // A clock that was set back must not keep the pages from being touched.
    () => () => raise(Math.min(DOUBLE_PRESS, last.current + DOUBLE_PRESS - now())),
    [],
  );
  const onStartShouldSetResponderCapture = useCallback(() => {
    last.current = now();
    return false;
  }, []);
  return { onStartShouldSetResponderCapture };
}

export const useIsShielded = (): boolean => useSubjectValue(isRaised);
