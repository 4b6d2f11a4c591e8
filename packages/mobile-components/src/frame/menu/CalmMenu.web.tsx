import { useDrawerStatus } from '@react-navigation/drawer';
import type { ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useOpacityAnimation } from '../../components/animation/toggle';

interface CalmMenuProps {
  readonly width: number;
  readonly children: ReactNode;
}

/** A browser's drawer leaves its move to the page, which can do without. */
export const CALM_DRAWER = { transition: 'none' };

/** See the phone's component. */
export function CalmMenu({ children }: CalmMenuProps) {
  const appearing = useOpacityAnimation({ trigger: useDrawerStatus() === 'open', from: 0, to: 1 });
  return <Animated.View style={[styles.menu, appearing]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ menu: { flex: 1 } });
