import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';

/** Browsers report a trackpad's pinch as the wheel turned with the control key. */
export function useTrackpadPinch(
  area: RefObject<View | null>,
  onPinch: (factor: number, x: number, y: number) => void,
): void {
  const report = useSteadyHandler(onPinch);
  useEffect(() => {
    const element: unknown = area.current;
    if (!(element instanceof HTMLElement)) return;
    const turned = (event: WheelEvent) => {
      if (!event.ctrlKey) return;
      event.preventDefault();
      const { left, top } = element.getBoundingClientRect();
      report(Math.exp(-event.deltaY / 100), event.clientX - left, event.clientY - top);
    };
    element.addEventListener('wheel', turned, { passive: false });
    return () => element.removeEventListener('wheel', turned);
  }, [area, report]);
}
