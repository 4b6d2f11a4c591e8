import { createContext, use, useEffect } from 'react';
import { BehaviorSubject } from 'rxjs';
import { useSubjectValue } from '../state/useSubjectValue';

const openWindows = new BehaviorSubject(0);
/** Those among them that a page has opened, or that lie over all pages. */
const windowsOfPages = new BehaviorSubject(0);

/** The frame draws some of its modals in such a window, too. */
export const ModalContext = createContext(false);

/** For what stands in a window of its own: while it shows, the whole app lies beneath. */
export function useCoversApp(): void {
  const isModal = use(ModalContext);
  useEffect(() => {
    const counts = isModal ? [openWindows] : [openWindows, windowsOfPages];
    for (const count of counts) count.next(count.value + 1);
    return () => {
      for (const count of counts) count.next(count.value - 1);
    };
  }, [isModal]);
}

export const useIsAppCovered = (): boolean => useSubjectValue(openWindows) > 0;

/** A modal would open beneath a window. */
export const useAreModalsCovered = (): boolean => useSubjectValue(windowsOfPages) > 0;
