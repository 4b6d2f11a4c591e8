import type { ComponentType } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

export interface IconProps {
  readonly fill?: string;
  /** For drawings of two colours. */
  readonly fillSecondary?: string;
  /** Its `width` and `height` are the icon's size. */
  readonly style?: StyleProp<ViewStyle>;
}

export type IconComponent = ComponentType<IconProps>;

export const DEFAULT_ICON_SIZE = 24;

/** A phone sizes a drawing by its own properties, not by its style. */
export function sizeOf(style: StyleProp<ViewStyle | TextStyle | ImageStyle>, otherwise = DEFAULT_ICON_SIZE) {
  const { width = otherwise, height = otherwise } = StyleSheet.flatten(style) ?? {};
  return { width, height } as { readonly width: number | string; readonly height: number | string };
}
