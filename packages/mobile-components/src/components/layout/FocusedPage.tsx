import { enterPage } from '@meridane/platform/modalFocus';
import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { NO_OUTLINE } from '../design/noOutline';

interface FocusedPageProps {
  readonly isInView: boolean;
  readonly children: ReactNode;
}

/** A page that takes keyboard and screen reader along when it opens, and has them back where they were when it returns. */
export function FocusedPage({ isInView, children }: FocusedPageProps) {
  const page = useRef<View>(null);
  useEffect(() => {
    if (isInView && page.current) return enterPage(page.current);
  }, [isInView]);
  return (
    <View ref={page} collapsable={false} tabIndex={-1} style={styles.page}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, ...NO_OUTLINE } });
