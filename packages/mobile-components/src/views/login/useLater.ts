import { useEffect, useRef } from 'react';
import { useLazyRef } from '../../components/animation/instanceValues';

/** Runs tasks after a delay, but none once the screen has gone. Each call gives a function that calls its task off. */
export function useLater(): (task: () => void, delay: number) => () => void {
  const timers = useLazyRef(() => new Set<ReturnType<typeof setTimeout>>()).current;
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
      for (const timer of timers) clearTimeout(timer);
    };
  }, [timers]);
  return (task, delay) => {
    if (isGone.current) return () => {};
    const timer = setTimeout(() => {
      timers.delete(timer);
      task();
    }, delay);
    timers.add(timer);
    return () => clearTimeout(timer);
  };
}
