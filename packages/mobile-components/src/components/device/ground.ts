import { useLayoutEffect } from 'react';
import { BehaviorSubject } from 'rxjs';
import { useHasFocus } from '../state/useHasFocus';

/** What fills the edges of the screen, which pages leave to the clock, the notch and the phone's own controls. */
export interface Ground {
  readonly top?: string;
  /** Also beside the page, when the phone lies on its side. */
  readonly bottom?: string;
  /** Under what stands between the pages and the lower edge. */
  readonly foot?: string;
  /** The page has no edges: it fills the screen. */
  readonly isWhole?: boolean;
  /** Above the side menu while it is open; below, it goes on in white. The edges beside it are dimmed like the page. */
  readonly menu?: string;
}

export const grounds = new BehaviorSubject<readonly Ground[]>([]);

/** Gives the edges the colours of a page for as long as it is the one in view. */
export function useGround({ top, bottom, foot, isWhole, menu }: Ground): void {
  const hasFocus = useHasFocus();
  useLayoutEffect(() => {
    if (!hasFocus || !(top || bottom || foot || isWhole || menu)) return;
    const ground = { top, bottom, foot, isWhole, menu };
    grounds.next([...grounds.value, ground]);
    return () => grounds.next(grounds.value.filter((each) => each !== ground));
  }, [hasFocus, top, bottom, foot, isWhole, menu]);
}
