import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '../components/state/hooks';
import { isModalOpen } from './ModalHost';

/** The pages: while a modal is open, neither the keyboard nor a screen reader finds them. */
export function BehindModals({ children }: { readonly children: ReactNode }) {
  const isHidden = useAppSelector(isModalOpen);
  const pages = useRef<View>(null);
  useLayoutEffect(() => {
    const element: unknown = pages.current;
    if (element instanceof HTMLElement) element.inert = isHidden;
  }, [isHidden]);
  return (
    <View ref={pages} style={styles.all}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ all: { flex: 1 } });
