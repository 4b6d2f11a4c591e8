import { onWindowBackButton } from '@meridane/platform/backButton';
import { useEffect } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { useSteadyHandler } from '../state/useSteadyHandler';

interface PlatformModalProps extends Omit<ModalProps, 'onRequestClose'> {
  /** The back button was pressed. It never reaches the page beneath. */
  readonly onRequestClose?: () => void;
}

/** Drawn only while its window shows, and before the content: a window inside that one comes to lie above. */
function BackButton({ onRequestClose }: Pick<PlatformModalProps, 'onRequestClose'>) {
  const pressed = useSteadyHandler(() => onRequestClose?.());
  useEffect(() => onWindowBackButton(pressed), [pressed]);
  return null;
}

/** A window of its own above all others, for what must cover the whole screen. */
export const PlatformModal = ({ children, ...props }: PlatformModalProps) => (
  <Modal {...props}>
    {props.visible !== false && <BackButton onRequestClose={props.onRequestClose} />}
    {children}
  </Modal>
);
