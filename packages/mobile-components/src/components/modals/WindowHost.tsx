import { getCurrentState } from '@meridane/core/state/store';
import { leaveField } from '@meridane/platform/modalFocus';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { NavigationContext } from '@react-navigation/native';
import { createContext, type ReactNode, use, useEffect, useId, useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { BehaviorSubject } from 'rxjs';
import { hasNativeDriver } from '../animation/driver';
import { useEntry } from '../animation/entry';
import { useAnimationValue } from '../animation/instanceValues';
import { LAYERS } from '../design/layers';
import { ErrorBoundary } from '../errors/ErrorBoundary';
import { Unreachable } from '../layout/Unreachable';
import { useAppSelector } from '../state/hooks';
import { RestWhenCovered } from '../state/RestWhenCovered';
import { InViewContext } from '../state/useHasFocus';
import { useSubjectValue } from '../state/useSubjectValue';
import { countWindow } from './openWindows';

export interface HostedWindowProps {
  /** Out of sight for now, with all that was typed in it. */
  readonly rests: boolean;
  readonly animationType?: 'none' | 'slide' | 'fade';
  readonly children: ReactNode;
}

interface OpenWindow extends HostedWindowProps {
  /** Its owner has closed it. It only finishes its movement. */
  readonly isLeaving?: boolean;
}

type OpenWindows = ReadonlyMap<string, OpenWindow>;

const WindowsContext = createContext(new BehaviorSubject<OpenWindows>(new Map()));

const without = (windows: OpenWindows, key: string): OpenWindows =>
  new Map([...windows].filter(([other]) => other !== key));

/**
 * Has its content drawn above all pages and all earlier windows. The content takes part in its page's navigation; what
 * else it reads around its owner, it gets as a property. A field keeps its text inside the content: the owner's next
 * drawing comes too late for a phone, which would have taken the letter back.
 */
export function HostedWindow({ rests, animationType = 'none', children }: HostedWindowProps) {
  const key = useId();
  const windows = use(WindowsContext);
  const navigation = use(NavigationContext);
  const person = useAppSelector(({ userProfile }) => userProfile._id);
  const [failure, setFailure] = useState<{ readonly error: unknown }>();
  if (failure) throw failure.error;

  useLayoutEffect(leaveField, []);
  useLayoutEffect(() => {
    const content = (
      <NavigationContext value={navigation}>
        <ErrorBoundary onError={(error) => setFailure({ error })}>{children}</ErrorBoundary>
      </NavigationContext>
    );
    windows.next(new Map(windows.value).set(key, { rests, animationType, children: content }));
  }, [windows, key, navigation, rests, animationType, children]);

  const leave = useSteadyHandler(() => {
    const window = windows.value.get(key);
    // Whoever logs in next sees nothing of it.
    const isSeenOff =
      !rests && animationType !== 'none' && getCurrentState().userProfile._id === person && !!window;
    windows.next(
      isSeenOff
        ? new Map(windows.value).set(key, { ...window, isLeaving: true })
        : without(windows.value, key),
    );
  });
  useLayoutEffect(() => leave, [leave]);
  useEffect(countWindow, []);
  return null;
}

interface MovingProps {
  readonly slides: boolean;
  readonly isLeaving: boolean;
  readonly onGone: () => void;
  readonly children: ReactNode;
}

function Moving({ slides, isLeaving, onGone, children }: MovingProps) {
  const { height } = useWindowDimensions();
  const shown = useAnimationValue(0);
  const entry = useEntry(shown, slides ? { y: height } : { fades: true });
  const gone = useSteadyHandler(onGone);
  useEffect(() => {
    const move = { toValue: isLeaving ? 0 : 1, duration: 250, useNativeDriver: hasNativeDriver };
    Animated.timing(shown, move).start(() => isLeaving && gone());
  }, [shown, isLeaving, gone]);
  return (
    <Animated.View aria-hidden={isLeaving} style={[styles.all, entry]}>
      {children}
    </Animated.View>
  );
}

/** Draws the windows that are opened anywhere inside, in the order of opening. Only the topmost is within reach. */
export function WindowHost({ children }: { readonly children: ReactNode }) {
  const [windows] = useState(() => new BehaviorSubject<OpenWindows>(new Map()));
  const open = [...useSubjectValue(windows)];
  const top = open.findLast(([, { rests, isLeaving }]) => !rests && !isLeaving)?.[0];
  return (
    <WindowsContext value={windows}>
      <Unreachable when={top !== undefined}>{children}</Unreachable>
      {open.map(([key, { rests, animationType, isLeaving = false, children: content }]) => (
        <Unreachable
          key={key}
          when={key !== top}
          style={[styles.window, rests && styles.resting, isLeaving && styles.leaving]}
        >
          <InViewContext value={!rests && !isLeaving}>
            <RestWhenCovered>
              {animationType === 'none' ? (
                content
              ) : (
                <Moving
                  slides={animationType === 'slide'}
                  isLeaving={isLeaving}
                  onGone={() => windows.next(without(windows.value, key))}
                >
                  {content}
                </Moving>
              )}
            </RestWhenCovered>
          </InViewContext>
        </Unreachable>
      ))}
    </WindowsContext>
  );
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  // Android puts raised views, such as headers, above all that is not raised.
  window: { ...StyleSheet.absoluteFill, zIndex: LAYERS.modal, elevation: 24 },
  resting: { display: 'none' },
  leaving: { pointerEvents: 'none' },
});
