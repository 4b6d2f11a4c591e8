import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const listeners = new Set<() => void>();

const note = (isWanted: boolean): void => {
  if (isReduced === isWanted) return;
  isReduced = isWanted;
  for (const listener of listeners) listener();
};

// It is known before anybody has opened a page.
AccessibilityInfo.isReduceMotionEnabled().then(note, () => undefined);
AccessibilityInfo.addEventListener('reduceMotionChanged', note);

/** Whether the user has asked the device for less motion. */
export const isMotionReduced = (): boolean => isReduced;

/** Calls the listener at each change of it, until the returned function is called. */
export function onMotionChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
