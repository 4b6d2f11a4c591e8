import { isBarred } from '@meridane/core/portals/selectors';
import { StyleSheet } from 'react-native';
import { useAppSelector } from '../state/hooks';
import { useHasFocus } from '../state/useHasFocus';
import { ModalLayer } from './ModalLayer';
import { HostedWindow, type HostedWindowProps } from './WindowHost';

interface PlatformModalProps extends Omit<HostedWindowProps, 'rests'> {
  /** What a screen reader says when the window opens. */
  readonly 'aria-label': string;
  /** The back button was pressed. It never reaches the page beneath. */
  readonly onRequestClose?: () => void;
  /** The user leaves by the Escape key, or by a screen reader's gesture for it. As the back button does, unless given. */
  readonly onEscape?: () => void;
  /** What lies beneath shows through. */
  readonly transparent?: boolean;
}

/**
 * A window that covers the whole screen. It rests while another page lies over its own, and while a shared phone asks
 * who is there or new terms wait to be accepted.
 */
export function PlatformModal({
  'aria-label': label,
  onRequestClose,
  onEscape,
  transparent = false,
  children,
  ...window
}: PlatformModalProps) {
  const isAsked = useAppSelector(isBarred);
  const hasFocus = useHasFocus();
  return (
    <HostedWindow {...window} rests={isAsked || !hasFocus}>
      <ModalLayer
        label={label}
        onBack={onRequestClose}
        onEscape={onEscape}
        style={[styles.edgeToEdge, !transparent && styles.opaque]}
      >
        {children}
      </ModalLayer>
    </HostedWindow>
  );
}

const styles = StyleSheet.create({
  edgeToEdge: { paddingTop: 0, paddingRight: 0, paddingBottom: 0, paddingLeft: 0 },
  opaque: { backgroundColor: 'white' },
});
