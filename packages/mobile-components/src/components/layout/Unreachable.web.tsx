import { afterNextFrame } from '@meridane/platform/interactions';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Reach } from './reach';

interface UnreachableProps {
  readonly when: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** Stays drawn, but neither the keyboard, a screen reader nor the back button finds it for the time being. */
export function Unreachable({ when, style = styles.all, children }: UnreachableProps) {
  const view = useRef<View>(null);
  const isNew = useRef(true);
  useLayoutEffect(() => {
    const element: unknown = view.current;
    if (!(element instanceof HTMLElement)) return;
    const isShown = !isNew.current;
    isNew.current = false;
    if (!when || !isShown) {
      element.inert = when;
      return;
    }
    // The browser then styles all that is inside anew: the frame that answers a touch doesn't wait for that.
    let isDue = true;
    afterNextFrame(() => {
      if (isDue) element.inert = true;
    });
    return () => {
      isDue = false;
    };
  }, [when]);
  return (
    <View ref={view} style={style}>
      <Reach isLost={when}>{children}</Reach>
    </View>
  );
}

const styles = StyleSheet.create({ all: { flex: 1 } });
