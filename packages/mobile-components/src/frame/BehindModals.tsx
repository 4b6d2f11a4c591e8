import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '../components/state/hooks';
import { isModalOpen } from './ModalHost';

/** The pages: while a modal is open, screen readers pass over them. */
export function BehindModals({ children }: { readonly children: ReactNode }) {
  const isHidden = useAppSelector(isModalOpen);
  return (
    <View
      accessibilityElementsHidden={isHidden}
      importantForAccessibility={isHidden ? 'no-hide-descendants' : 'auto'}
      style={styles.all}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ all: { flex: 1 } });
