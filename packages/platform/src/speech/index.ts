import { AccessibilityInfo } from 'react-native';

/**
 * Has a screen reader say a text once it has ended what it is reading. The focus, which often moves just then, doesn't
 * cut it off, unless the text is only said in passing.
 */
export const speak = (text: string, isInPassing = false): void =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, {
    queue: true,
    priority: isInPassing ? 'low' : 'high',
  });
