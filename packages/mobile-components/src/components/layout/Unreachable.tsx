import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Reach } from './reach';

interface UnreachableProps {
  readonly when: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** Stays drawn, but fingers, screen readers and the back button pass over it for the time being. */
export const Unreachable = ({ when, style = styles.all, children }: UnreachableProps) => (
  <View
    // Without it, a phone would take all that is inside out of its window and put it back at each change.
    collapsable={false}
    accessibilityElementsHidden={when}
    importantForAccessibility={when ? 'no-hide-descendants' : 'auto'}
    // On Android, swipes go through what lies above where that has no colour of its own.
    pointerEvents={when ? 'none' : 'auto'}
    style={style}
  >
    <Reach isLost={when}>{children}</Reach>
  </View>
);

const styles = StyleSheet.create({ all: { flex: 1 } });
