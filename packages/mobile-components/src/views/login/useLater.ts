import { useEffect } from 'react';
import { useLazyRef } from '../../components/animation/instanceValues';

/** Runs tasks after a delay, but none once the screen has gone. */
export function useLater(): (task: () => void, delay: number) => void {
  const timers = useLazyRef(() => new Set<ReturnType<typeof setTimeout>>()).current;
  const screen = useLazyRef(() => ({ isGone: false })).current;
  useEffect(() => {
    screen.isGone = false;
    return () => {
      screen.isGone = true;
      for (const timer of timers) clearTimeout(timer);
    };
  }, [screen, timers]);
  return (task, delay) => {
    if (screen.isGone) return;
    const timer = setTimeout(() => {
      timers.delete(timer);
      task();
    }, delay);
    timers.add(timer);
  };
}
