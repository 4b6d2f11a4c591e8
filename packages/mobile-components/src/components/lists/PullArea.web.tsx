import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { type PullAreaProps, SLACK } from './pull';

interface Puller {
  readonly isEnabled: () => boolean;
  readonly move: (distance: number) => void;
  readonly end: () => void;
}

/** Pointer events, which the gesture library reads, are cancelled over whatever can scroll; touch events go on. */
function watchPulls(area: HTMLElement, puller: Puller, signal: AbortSignal): void {
  let start: Touch | MouseEvent | undefined;
  let isPulling = false;
  const begin = (point?: Touch | MouseEvent) => {
    start = puller.isEnabled() ? point : undefined;
    isPulling = false;
  };
  const move = (point?: Touch | MouseEvent) => {
    if (!start || !point) return;
    const down = point.clientY - start.clientY;
    const aside = Math.abs(point.clientX - start.clientX);
    if (!isPulling && Math.max(Math.abs(down), aside) < SLACK) return;
    isPulling ||= down > aside;
    if (isPulling) puller.move(down);
    else start = undefined;
  };
  const end = () => {
    if (start && isPulling) puller.end();
    start = undefined;
    // After the click that a mouse sends when it is let go.
    setTimeout(() => {
      if (!start) isPulling = false;
    });
  };
  const options = { signal, capture: true, passive: true };
  area.addEventListener('touchstart', ({ touches }) => begin(touches[0]), options);
  area.addEventListener('touchmove', ({ touches }) => move(touches[0]), options);
  area.addEventListener('touchend', end, options);
  area.addEventListener('touchcancel', end, options);
  area.addEventListener('mousedown', (event) => event.button === 0 && begin(event), options);
  window.addEventListener('mousemove', move, options);
  window.addEventListener('mouseup', end, options);
  // A pull neither presses the card that it began on, nor drags its picture, nor selects its text.
  area.addEventListener('click', (event) => isPulling && event.stopPropagation(), options);
  area.addEventListener('dragstart', (event) => start && event.preventDefault(), { signal });
  window.addEventListener('mousemove', () => isPulling && getSelection()?.removeAllRanges(), options);
}

/** See the phone's module. A mouse pulls too. */
export function PullArea({ isEnabled, onMove, onEnd, children }: PullAreaProps) {
  const area = useRef<View>(null);
  const mayPull = useSteadyHandler(() => isEnabled);
  const move = useSteadyHandler(onMove);
  const end = useSteadyHandler(onEnd);
  useEffect(() => {
    const element: unknown = area.current;
    if (!(element instanceof HTMLElement)) return;
    const watch = new AbortController();
    watchPulls(element, { isEnabled: mayPull, move, end }, watch.signal);
    return () => watch.abort();
  }, [mayPull, move, end]);
  return (
    <View ref={area} style={styles.area}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
