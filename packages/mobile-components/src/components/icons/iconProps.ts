import type { ComponentType } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

export interface IconProps {
  readonly fill?: string;
  /** For drawings of two colours. */
  readonly fillSecondary?: string;
  /** Its `width` and `height` are the icon's size. */
  readonly style?: StyleProp<ViewStyle>;
}

export type IconComponent = ComponentType<IconProps>;

const measure = (value: unknown, otherwise: number): number | string =>
  typeof value === 'number' || typeof value === 'string' ? value : otherwise;

/** A phone sizes a drawing by its own properties, not by its style. */
export function sizeOf(style: StyleProp<ViewStyle>, otherwise = 24) {
  const { width, height } = StyleSheet.flatten(style) ?? {};
  return { width: measure(width, otherwise), height: measure(height, otherwise) };
}
