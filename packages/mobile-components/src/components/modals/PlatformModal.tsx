import { isTimedOut } from '@meridane/core/portals/selectors';
import { onWindowBackButton } from '@meridane/platform/backButton';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect } from 'react';
import { type ModalProps, StyleSheet, View } from 'react-native';
import { useReducedMotion } from '../animation/useReducedMotion';
import { useAppSelector } from '../state/hooks';
import { useHasFocus } from '../state/useHasFocus';
import { useCoversApp } from './openWindows';
import { RestingWindow } from './RestingWindow';

interface PlatformModalProps extends Omit<ModalProps, 'onRequestClose'> {
  /** What a screen reader says when the window opens. */
  readonly 'aria-label': string;
  /** The back button was pressed. It never reaches the page beneath. */
  readonly onRequestClose?: () => void;
  /** The user leaves by the Escape key, or by a screen reader's gesture for it. As the back button does, unless given. */
  readonly onEscape?: () => void;
}

/** Drawn only while its window shows, and before the content: a window inside that one comes to lie above. */
function WindowInView({ onRequestClose }: Pick<PlatformModalProps, 'onRequestClose'>) {
  useCoversApp();
  const pressed = useSteadyHandler(() => onRequestClose?.());
  useEffect(() => onWindowBackButton(pressed), [pressed]);
  return null;
}

const Content = ({ onEscape, children }: Pick<PlatformModalProps, 'onEscape' | 'children'>) => (
  <View onAccessibilityEscape={onEscape} style={styles.content}>
    {children}
  </View>
);

/**
 * A window of its own above all others, for what must cover the whole screen. It steps aside while a shared phone asks
 * who is there, and while another page lies over its own: both would lie below it.
 */
export function PlatformModal({
  children,
  visible = true,
  animationType,
  onRequestClose,
  onEscape = onRequestClose,
  ...props
}: PlatformModalProps) {
  const mustHide = useAppSelector(isTimedOut);
  const hasFocus = useHasFocus();
  const rests = mustHide || !hasFocus;
  const isCalm = useReducedMotion();
  return (
    <RestingWindow
      {...props}
      animationType={isCalm && animationType === 'slide' ? 'fade' : animationType}
      visible={visible}
      rests={rests}
      onRequestClose={onRequestClose}
      onEscape={onEscape}
    >
      {visible && !rests && <WindowInView onRequestClose={onRequestClose} />}
      <Content onEscape={onEscape}>{children}</Content>
    </RestingWindow>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
