import type { RefObject } from 'react';
import { useLayoutEffect, useRef } from 'react';
import type { FlatList } from 'react-native';

/** The reference for a list that returns to its top when it gets another subject. */
export function useTopOnChange<T>(subject: string | null | undefined): RefObject<FlatList<T> | null> {
  const list = useRef<FlatList<T>>(null);
  const shown = useRef(subject);
  useLayoutEffect(() => {
    if (shown.current !== subject) list.current?.scrollToOffset({ offset: 0, animated: false });
    shown.current = subject;
  }, [subject]);
  return list;
}
