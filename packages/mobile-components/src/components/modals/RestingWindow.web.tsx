import { Activity, useLayoutEffect, useRef } from 'react';
import { Modal, type ModalProps, StyleSheet, View } from 'react-native';

interface RestingWindowProps extends ModalProps {
  readonly rests: boolean;
  readonly onEscape?: () => void;
}

/** When the library leads back to a button without this attribute, it takes it out of the keyboard's way for good. */
function keepOpener(): void {
  const opener = document.activeElement;
  if (opener instanceof HTMLButtonElement && !opener.hasAttribute('tabindex')) opener.tabIndex = 0;
}

/** See the phone's component. The library's window loses its place in the page when it rests as a whole. */
export function RestingWindow({ rests, onEscape, children, ...window }: RestingWindowProps) {
  const content = useRef<View>(null);
  useLayoutEffect(() => {
    const view: unknown = content.current;
    const place = view instanceof HTMLElement ? view.closest<HTMLElement>('body > *') : null;
    if (place) place.style.display = rests ? 'none' : '';
  }, [rests]);
  const { visible } = window;
  useLayoutEffect(() => {
    if (visible) keepOpener();
  }, [visible]);
  return (
    <Modal {...window} onRequestClose={rests ? undefined : onEscape}>
      <View ref={content} style={styles.content}>
        <Activity mode={rests ? 'hidden' : 'visible'}>{children}</Activity>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
