import type { Design } from '@meridane/core/design/records';
import type { StyleProp, ViewStyle } from 'react-native';

/** What every widget takes. One with nothing to show draws nothing, and so leaves no gap. */
export interface WidgetProps {
  readonly design: Design;
  /** Of the outer box: its place and the gaps around it. */
  readonly containerStyle?: StyleProp<ViewStyle>;
}

export interface WideWidgetProps extends WidgetProps {
  /** For those that fit their cards into a line. */
  readonly containerWidth: number;
}

/** What a phone leaves free at each side of its widgets, as a share of its width. */
export const PHONE_INSET = 0.04;
