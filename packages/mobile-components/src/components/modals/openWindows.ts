import { useEffect } from 'react';
import { BehaviorSubject } from 'rxjs';
import { useSubjectValue } from '../state/useSubjectValue';

const openWindows = new BehaviorSubject(0);

const add = (count: number): void => openWindows.next(openWindows.value + count);

/** For what stands in a window of its own: while it shows, the whole app lies beneath. */
export function useCoversApp(): void {
  useEffect(() => {
    add(1);
    return () => add(-1);
  }, []);
}

export const useIsAppCovered = (): boolean => useSubjectValue(openWindows) > 0;
