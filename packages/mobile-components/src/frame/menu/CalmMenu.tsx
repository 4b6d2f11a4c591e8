import { useDrawerProgress } from '@react-navigation/drawer';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

interface CalmMenuProps {
  /** Of the drawer. */
  readonly width: number;
  readonly children: ReactNode;
}

/** For the drawer around it. */
export const CALM_DRAWER = {};

/** Fades where it stands, for who wants little motion: the drawer always slides, and this takes its way back. */
export function CalmMenu({ width, children }: CalmMenuProps) {
  const progress = useDrawerProgress();
  const place = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateX: (1 - progress.get()) * width }],
  }));
  return <Animated.View style={[styles.menu, place]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ menu: { flex: 1 } });
