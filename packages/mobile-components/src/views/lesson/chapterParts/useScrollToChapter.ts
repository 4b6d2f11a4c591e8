import type { ChapterRecord } from '@meridane/core/lessons/records';
import { afterInteractions } from '@meridane/platform/interactions';
import { isMotionReduced } from '@meridane/platform/motion';
import { useEffect, useRef } from 'react';
import type { FlatList } from 'react-native';

/** The ref of a list of chapters that scrolls to this one, at first and whenever it is another; not to the first. */
export function useScrollToChapter(index: number, delay = 0) {
  const list = useRef<FlatList<ChapterRecord>>(null);
  useEffect(() => {
    if (index > 0)
      return afterInteractions(
        () => list.current?.scrollToIndex({ index, animated: !isMotionReduced() }),
        delay,
      );
  }, [index, delay]);
  return list;
}

export const chapterKey = ({ _id }: ChapterRecord, index: number): string => _id ?? String(index);
