import { useLayoutEffect } from 'react';
import { BehaviorSubject } from 'rxjs';
import { useSubjectValue } from '../state/useSubjectValue';

/** In milliseconds. Another press so soon belongs to the one before, and not to the page that this has opened. */
const PAUSE = 725;

/** "quick" for pages, cards and what else is gone through press by press: one such press doesn't hold back the next. */
type Pace = 'single' | 'quick';

const lastMove = new BehaviorSubject<Pace | undefined>(undefined);
let end: ReturnType<typeof setTimeout> | undefined;

const holdsBack = (last: Pace | undefined, pace: Pace): boolean =>
  last === 'single' || (last === 'quick' && pace === 'single');

/**
 * For a press that moves the learner on: whether it counts. All that move on share one pause, whatever page they stand
 * on. Every press starts it again, so that someone who keeps tapping is not heard twice.
 */
export function mayMoveOn(pace: Pace = 'single'): boolean {
  const isHeard = !holdsBack(lastMove.value, pace);
  clearTimeout(end);
  end = setTimeout(() => lastMove.next(undefined), PAUSE);
  if (isHeard) lastMove.next(pace);
  return isHeard;
}

/** For a page that any control may open, such as a row of a list: a double press there must not press its button too. */
export const useOpeningPause = (): void => useLayoutEffect(() => void mayMoveOn(), []);

/** Whether such a press would not count at the moment. */
export const useIsHeldBack = (pace: Pace = 'single'): boolean => holdsBack(useSubjectValue(lastMove), pace);

/**
 * What a screen reader is told of a control that is held back: it looks as ever, and still hears its presses. Phones
 * would take "aria-disabled" alone for the end of both.
 */
export const resting = (isHeldBack: boolean | undefined) =>
  isHeldBack ? ({ 'aria-busy': true, 'aria-disabled': true, disabled: false } as const) : undefined;
