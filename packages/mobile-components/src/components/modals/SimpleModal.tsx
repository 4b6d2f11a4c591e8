import { largeScreen } from '@meridane/core/context/layout';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import { CloseButton } from '../buttons/CloseButton';
import { useDesign } from '../design/useDesign';
import { BEYOND_EDGE, DockedBox, type ModalPosition } from './DockedBox';
import { ModalLayer } from './ModalLayer';
import { Overlay } from './Overlay';
import { useModalMoves } from './useModalMoves';

interface ModalControls {
  /** Closes the modal, then calls its `onClose`. */
  readonly closeWithAnimation: () => void;
}

interface SimpleModalProps {
  /** What a screen reader says when it opens. */
  readonly label: string;
  readonly position?: ModalPosition;
  /** On a small screen the box touches the edges. */
  readonly full?: boolean;
  readonly showCloseBtn?: boolean;
  readonly onClose?: () => void;
  readonly mainWrapperStyle?: StyleProp<ViewStyle>;
  readonly children?: ReactNode | ((controls: ModalControls) => ReactNode);
}

/** A white box with any content. A touch beside it does nothing: the content says how to leave. */
export function SimpleModal({
  label,
  position = 'center',
  full = false,
  showCloseBtn = false,
  onClose,
  mainWrapperStyle,
  children,
}: SimpleModalProps) {
  const design = useDesign();
  const isLarge = largeScreen(useWindowDimensions());
  const isFull = full && !isLarge;
  const { opacity, translateY, close } = useModalMoves({
    fade: { duration: 290, delay: 75 },
    slide: position === 'center' ? undefined : { duration: 250, from: BEYOND_EDGE[position] },
  });
  const closeWithAnimation = () => close(onClose);
  return (
    <ModalLayer label={label} onBack={showCloseBtn ? closeWithAnimation : undefined} style={mainWrapperStyle}>
      <Overlay opacity={opacity} />
      <DockedBox
        position={position}
        gap={isFull ? 0 : 16}
        sideGap={isFull ? 0 : 16}
        isSquare={isFull}
        opacity={opacity}
        translateY={translateY}
      >
        {typeof children === 'function' ? children({ closeWithAnimation }) : children}
        {showCloseBtn && <CloseButton design={design} onPress={closeWithAnimation} style={styles.close} />}
      </DockedBox>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({ close: { position: 'absolute', top: 16, right: 16 } });
