import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useActivity } from './useActivity';

const TOUCHES = ['pointerdown', 'pointermove', 'wheel'] as const;

/** Wraps the whole app, and notices what a mouse and a keyboard do anywhere in the page. */
export function InactivityWatcher({ children }: { readonly children: ReactNode }) {
  const { touched, typed } = useActivity();
  useEffect(() => {
    const ending = new AbortController();
    const options = { capture: true, passive: true, signal: ending.signal };
    for (const type of TOUCHES) document.addEventListener(type, touched, options);
    document.addEventListener('keydown', typed, options);
    return () => ending.abort();
  }, [touched, typed]);
  return <View style={styles.all}>{children}</View>;
}

const styles = StyleSheet.create({ all: { flex: 1, width: '100%' } });
