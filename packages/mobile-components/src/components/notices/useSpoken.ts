import { speak } from '@meridane/platform/speech';
import { useEffect, useRef } from 'react';
import { useIsReachable } from '../layout/reach';
import { useHasFocus } from '../state/useHasFocus';

/**
 * Has a screen reader say a text when it comes and each time that it changes, once the page around is in view; never
 * again when the page is covered and comes back. A quiet one, such as a count, is only said when it changes in view, and
 * in passing.
 */
export function useSpoken(text: string, isQuiet = false): void {
  const hasFocus = useHasFocus();
  const isReachable = useIsReachable();
  const isInView = hasFocus && isReachable;
  const said = useRef(isQuiet ? text : '');
  const wasInView = useRef(isInView);
  useEffect(() => {
    const hasComeBack = isInView && !wasInView.current;
    wasInView.current = isInView;
    if (!isInView || text === said.current) return;
    said.current = text;
    if (text && !(isQuiet && hasComeBack)) speak(text, isQuiet);
  }, [isInView, isQuiet, text]);
}
