import { alpha } from '@meridane/core/design/colors';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlatformModal } from './PlatformModal';

interface DimmedWindowProps extends ComponentProps<typeof PlatformModal> {
  /** Of the black over the app, from 0 to 1. */
  readonly opacity: number;
}

/** A window above all others, with its content in the middle of the dimmed screen. */
export const DimmedWindow = ({ opacity, children, ...window }: DimmedWindowProps) => (
  <PlatformModal transparent {...window}>
    <View style={[styles.backdrop, { backgroundColor: alpha('#000000', opacity) }]}>{children}</View>
  </PlatformModal>
);

const styles = StyleSheet.create({ backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
