import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LAYERS } from '../components/design/layers';
import { Unreachable } from '../components/layout/Unreachable';
import { useIsShielded } from '../components/modals/pressShield';
import { useOpenModal } from './ModalHost';

/** Takes touches only: a keyboard or a screen reader, which presses once, goes on. */
const Shield = () =>
  // Android leaves out a view that draws nothing, unless it is told to keep it.
  useIsShielded() && <View collapsable={false} style={[StyleSheet.absoluteFill, styles.shield]} />;

/** The pages: out of reach while a modal is open. */
export const BehindModals = ({ children }: { readonly children: ReactNode }) => (
  <>
    <Unreachable when={!!useOpenModal()}>{children}</Unreachable>
    <Shield />
  </>
);

const styles = StyleSheet.create({ shield: { zIndex: LAYERS.modal, elevation: 24 } });
