import { isIos } from '@meridane/platform/device';
import { useLayoutEffect } from 'react';
import { BehaviorSubject } from 'rxjs';
import { useHasFocus } from '../state/useHasFocus';
import { useSubjectValue } from '../state/useSubjectValue';

/** One entry for each reason that forbids it. */
const refusals = new BehaviorSubject<readonly symbol[]>([]);

/**
 * On an iPhone a swipe from the screen's edge goes one page back, or opens the side menu, and asks nobody. A page that is
 * left in another way forbids it for as long as it is the one in view.
 */
export function useNoEdgeSwipe(isForbidden = true): void {
  const isDue = useHasFocus() && isForbidden && isIos();
  useLayoutEffect(() => {
    if (!isDue) return;
    const refusal = Symbol('page');
    refusals.next([...refusals.value, refusal]);
    return () => refusals.next(refusals.value.filter((other) => other !== refusal));
  }, [isDue]);
}

export const useHasEdgeSwipe = (): boolean => useSubjectValue(refusals).length === 0;
