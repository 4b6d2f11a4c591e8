import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface UnreachableProps {
  readonly when: boolean;
  readonly children: ReactNode;
}

/** Stays drawn, but screen readers pass over it for the time being. */
export const Unreachable = ({ when, children }: UnreachableProps) => (
  <View
    accessibilityElementsHidden={when}
    importantForAccessibility={when ? 'no-hide-descendants' : 'auto'}
    style={styles.all}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({ all: { flex: 1 } });
