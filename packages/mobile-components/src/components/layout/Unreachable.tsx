import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Reach } from './reach';

interface UnreachableProps {
  readonly when: boolean;
  readonly children: ReactNode;
}

/** Stays drawn, but screen readers and the back button pass over it for the time being. */
export const Unreachable = ({ when, children }: UnreachableProps) => (
  <View
    accessibilityElementsHidden={when}
    importantForAccessibility={when ? 'no-hide-descendants' : 'auto'}
    style={styles.all}
  >
    <Reach isLost={when}>{children}</Reach>
  </View>
);

const styles = StyleSheet.create({ all: { flex: 1 } });
