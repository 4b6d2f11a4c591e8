import { steadyTime } from '@meridane/core/common/clock';
import { noteTouch } from '@meridane/core/context/actions';
import { getDispatch } from '@meridane/core/state/store';
import { useId, useRef } from 'react';
import type { AccessibilityProps, GestureResponderEvent } from 'react-native';
import { type Touch, touchOf } from './touchOf';

export type OnPress = () => void;

export interface PressRules {
  readonly onPress?: OnPress | null;
  /** For so many milliseconds after a press that has acted, the others don't. */
  readonly debounceTime?: number;
  /** Changes with what a press leads to, where the control's name stays: it then counts as another one. */
  readonly purpose?: string | number;
}

/** The `debounceTime` of a button that starts or ends something, which takes its time to come into view. */
export const STARTING_TIME = 725;

/** Two touches belong together up to so many milliseconds, and so far, from one another: neighbours lie further apart. */
const DOUBLE_PRESS = { time: 500, distance: 24 };

let last: (Touch & { readonly control: string }) | undefined;

/** The second touch of a double press counts only on the control that the first one has met. */
export function isHeard(control: string, touch: Touch): boolean {
  const isSecond =
    last !== undefined &&
    Math.abs(touch.time - last.time) <= DOUBLE_PRESS.time &&
    Math.hypot(touch.x - last.x, touch.y - last.y) <= DOUBLE_PRESS.distance;
  if (isSecond && last?.control !== control) return false;
  last = { ...touch, control };
  return true;
}

/** For a press that has only shown what can be pressed: the next touch counts, whatever it meets. */
export function allowNextTouch(): void {
  last = undefined;
}

/** What a screen reader says of a control, and a press may change. */
type Said = Pick<AccessibilityProps, 'accessibilityLabel' | 'aria-checked' | 'aria-expanded'>;

interface Presses {
  readonly onPress: (event?: GestureResponderEvent) => void;
  /** An iPhone's screen reader would else touch the control's middle, whatever lies over it. */
  readonly onAccessibilityTap: () => void;
}

/** The debounced handlers that a control hands on: they call only for presses that count. */
export function usePress(
  onPress: OnPress | null | undefined,
  {
    debounceTime = 0,
    purpose,
    disabled,
    accessibilityLabel: name,
    'aria-checked': isChecked,
    'aria-expanded': isExpanded,
  }: PressRules & Said & { readonly disabled?: boolean | null } = {},
): Presses | undefined {
  const control = `${useId()} ${purpose}`;
  // Else the second half of a double press would take back what the first has opened or chosen.
  const meaning = `${control} ${name} ${isChecked} ${isExpanded}`;
  const acted = useRef({ control: '', time: 0 });
  if (!onPress) return undefined;
  const press = (event?: GestureResponderEvent) => {
    const touch = event && touchOf(event);
    // Else whoever only hears the app would count as away: no finger reaches it from a phone's screen reader.
    if (!touch) getDispatch()(noteTouch());
    const time = touch?.time ?? steadyTime();
    if (acted.current.control === control && Math.abs(time - acted.current.time) < debounceTime) return;
    if (touch && !isHeard(meaning, touch)) return;
    acted.current = { control, time };
    onPress();
  };
  return { onPress: press, onAccessibilityTap: () => disabled || press() };
}
