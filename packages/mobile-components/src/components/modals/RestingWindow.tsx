import { Activity } from 'react';
import { Modal, type ModalProps } from 'react-native';

interface RestingWindowProps extends ModalProps {
  /** Out of sight for now: what was typed in it stays, and all that goes on in it rests. */
  readonly rests: boolean;
  /** Only for a browser: Android takes this key for the back button. */
  readonly onEscape?: () => void;
}

/** A window above the app that can step aside. An invisible one would forget its content. */
export const RestingWindow = ({ rests, onEscape: _, ...window }: RestingWindowProps) => (
  <Activity mode={rests ? 'hidden' : 'visible'}>
    <Modal {...window} />
  </Activity>
);
