import { AccessibilityInfo, Keyboard, type View } from 'react-native';

const known = new WeakSet<View>();

const bringTo = (view: View): void => AccessibilityInfo.sendAccessibilityEvent(view, 'focus');

/**
 * Brings a screen reader to the start of a page that opens; in one that comes back it finds the way by itself. The
 * returned function is called when the page is covered or gone.
 */
export function enterPage(page: View): () => void {
  if (!known.has(page)) bringTo(page);
  known.add(page);
  return () => undefined;
}

/** Before a modal opens: what is typed from now on is not meant for the field beneath it. */
export const leaveField = (): void => Keyboard.dismiss();

/**
 * Brings a screen reader into a modal that has just opened. The returned function, called when the modal is gone, leads
 * back to where the user was; a phone's screen reader finds the way by itself.
 */
export function enterModal(modal: View, _leave: () => void): () => void {
  bringTo(modal);
  return () => undefined;
}

/** Whether a control that has just got the focus was reached with a keyboard: on a phone nothing else gives it. */
export const isReachedByKey = (_control: unknown): boolean => true;
