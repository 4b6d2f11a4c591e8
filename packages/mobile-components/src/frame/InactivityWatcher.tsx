import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Wraps the whole app. */
export const InactivityWatcher = ({ children }: { readonly children: ReactNode }) => (
  <View style={styles.all}>{children}</View>
);

const styles = StyleSheet.create({ all: { flex: 1 } });
