import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

interface UnreachableProps {
  readonly when: boolean;
  readonly children: ReactNode;
}

/** Stays drawn, but neither the keyboard nor a screen reader finds it for the time being. */
export function Unreachable({ when, children }: UnreachableProps) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const element: unknown = view.current;
    if (element instanceof HTMLElement) element.inert = when;
  }, [when]);
  return (
    <View ref={view} style={styles.all}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ all: { flex: 1 } });
