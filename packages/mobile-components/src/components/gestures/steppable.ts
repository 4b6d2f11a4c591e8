import { noteTouch } from '@meridane/core/context/actions';
import { getDispatch } from '@meridane/core/state/store';
import type { AccessibilityActionEvent } from 'react-native';

/** By the name of a screen reader's action or of a key. */
const DIRECTIONS: Readonly<Record<string, number>> = {
  increment: 1,
  ArrowRight: 1,
  ArrowUp: 1,
  decrement: -1,
  ArrowLeft: -1,
  ArrowDown: -1,
};

interface KeyEvent {
  readonly nativeEvent: { readonly key: string };
  readonly preventDefault: () => void;
}

const PRESSES = ['activate', 'Enter', ' '];

/**
 * Properties for a view that a finger drags, by which a screen reader or the arrow keys move it: up with 1, down with
 * -1. Where a press means something, too, they can press it.
 */
export function steppable(
  onStep: (direction: number) => void,
  { up, down, onPress }: { readonly up?: string; readonly down?: string; readonly onPress?: () => void } = {},
) {
  const step = (name: string) => {
    const direction = DIRECTIONS[name];
    const act = direction ? () => onStep(direction) : PRESSES.includes(name) ? onPress : undefined;
    if (!act) return false;
    // As in `usePress`.
    getDispatch()(noteTouch());
    act();
    return true;
  };
  return {
    accessible: true,
    accessibilityRole: 'adjustable',
    accessibilityActions: [
      { name: 'increment', label: up },
      { name: 'decrement', label: down },
      ...(onPress ? [{ name: 'activate' }] : []),
    ],
    // An iPhone knows no action "activate".
    onAccessibilityTap: onPress && (() => step('activate')),
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => step(nativeEvent.actionName),
    // The page would scroll as well.
    onKeyDown: (event: KeyEvent) => step(event.nativeEvent.key) && event.preventDefault(),
  } as const;
}
