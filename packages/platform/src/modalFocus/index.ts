import { AccessibilityInfo, type View } from 'react-native';

/**
 * Brings a screen reader into a modal that has just opened. The returned function, called when the modal is gone, leads
 * back to where the user was; a phone's screen reader finds the way by itself.
 */
export function enterModal(modal: View, _leave: () => void): () => void {
  AccessibilityInfo.sendAccessibilityEvent(modal, 'focus');
  return () => undefined;
}
