import { Observable } from 'rxjs';
import { isDrawn } from './isDrawn';

/** A screen that never rests must not hold a task back for ever. */
const LONGEST_WAIT = 500;

/** Runs a task once the screen is at rest, at the earliest after the delay; the returned function calls it off. */
export function afterInteractions(task: () => void, delay = 0): () => void {
  let callOff = () => {};
  const timer = setTimeout(() => {
    // Some browsers, and Node, know no idle time.
    if (typeof requestIdleCallback === 'undefined') return task();
    const idle = requestIdleCallback(() => task(), { timeout: LONGEST_WAIT });
    callOff = () => cancelIdleCallback(idle);
  }, delay);
  return () => {
    clearTimeout(timer);
    callOff();
  };
}

/** Emits once, when the screen is at rest. */
export const interactionsSettled = (): Observable<void> =>
  new Observable((subscriber) =>
    afterInteractions(() => {
      subscriber.next();
      subscriber.complete();
    }),
  );

/** Runs a task once the next frame has been drawn. */
export const afterNextFrame = (task: () => void): void => onNextFrame(() => setTimeout(task, 0));

/** Resolves once the frame that is being prepared has been shown, so that what can wait doesn't hold it up. */
export function frameShown(): Promise<void> {
  if (!isDrawn()) return Promise.resolve();
  return new Promise((resolve) => {
    // The app may go to the background before the frame comes.
    const timer = setTimeout(resolve, LONGEST_WAIT);
    afterNextFrame(() => {
      clearTimeout(timer);
      resolve();
    });
  });
}

/** Runs a task before the next frame is drawn, once the running code has ended. */
export function onNextFrame(task: () => void): void {
  // Node draws nothing.
  if (typeof requestAnimationFrame === 'undefined') setTimeout(task, 0);
  else requestAnimationFrame(() => task());
}
