import { getTipNotionLectureTime } from '@meridane/core/tips/display';
import { useEffect, useRef } from 'react';
import { useSteadyHandler } from '../../../components/state/useSteadyHandler';
import type { LayoutProps, OnVideoEnd } from './layoutProps';

/** After the video, and the time to read its texts, asks for the page after the one that was shown at its end. */
export function useAdvance({ tip, pageIndex, changePage }: LayoutProps): OnVideoEnd {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return useSteadyHandler(({ stopPressed }: Parameters<OnVideoEnd>[0]) => {
    if (stopPressed) return;
    clearTimeout(timer.current);
    timer.current = setTimeout(() => changePage(pageIndex + 1), 1000 * getTipNotionLectureTime(tip));
  });
}
