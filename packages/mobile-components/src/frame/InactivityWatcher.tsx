import { onKeyboardChange } from '@meridane/platform/keyboard';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useActivity } from './useActivity';

/** Wraps the whole app and notices every touch without taking one. */
export function InactivityWatcher({ children }: { readonly children: ReactNode }) {
  const { touched, typed } = useActivity();
  useEffect(() => onKeyboardChange(typed), [typed]);

  const notice = () => {
    touched();
    return false;
  };
  return (
    <View
      style={styles.all}
      collapsable={false}
      onStartShouldSetResponderCapture={notice}
      onMoveShouldSetResponderCapture={notice}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ all: { flex: 1, width: '100%' } });
