import { getTipNotionLectureTime } from '@meridane/core/tips/display';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useRef } from 'react';
import type { LayoutProps, OnVideoEnd } from './layoutProps';

/** After the video, and the time to read its texts, asks for the next page, unless the learner has left this one. */
export function useAdvance({ tip, pageIndex, changePage }: LayoutProps): OnVideoEnd {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const leave = useSteadyHandler((shown: number) => pageIndex === shown && changePage(shown + 1));
  return useSteadyHandler(({ stopPressed }: Parameters<OnVideoEnd>[0]) => {
    if (stopPressed) return;
    clearTimeout(timer.current);
    timer.current = setTimeout(() => leave(pageIndex), 1000 * getTipNotionLectureTime(tip));
  });
}
