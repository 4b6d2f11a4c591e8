import { type ReactNode, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LAYERS } from '../design/layers';
import { NO_OUTLINE } from '../design/noOutline';
import { useBackButton } from '../device/useBackButton';
import { useHasFocus } from '../state/useHasFocus';
import { useModalFocus } from './useModalFocus';

interface ModalLayerProps {
  /** What a screen reader says when the modal opens. */
  readonly label: string;
  /** The back button, or what stands for it on other phones, was pressed. It never reaches the page behind. */
  readonly onBack?: () => void;
  /** The Escape key, or a screen reader's gesture for it. As the back button does, unless given. */
  readonly onEscape?: () => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/**
 * Covers its siblings, for touches and for screen readers. Every modal starts from it.
 * Its content keeps clear of the phone's notches; what is placed absolutely reaches to the screen's edges.
 */
export function ModalLayer({ label, onBack, onEscape = onBack, style, children }: ModalLayerProps) {
  const { top, right, bottom, left } = useSafeAreaInsets();
  const layer = useRef<View>(null);
  useBackButton(() => onBack?.());
  useModalFocus(layer, () => onEscape?.(), useHasFocus());

  return (
    <View
      ref={layer}
      role="dialog"
      aria-modal
      aria-label={label}
      accessibilityViewIsModal
      onAccessibilityEscape={onEscape}
      tabIndex={-1}
      style={[
        StyleSheet.absoluteFill,
        styles.layer,
        { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left },
        style,
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // Android puts raised views, such as headers, above all that is not raised.
  layer: { zIndex: LAYERS.modal, elevation: 24, ...NO_OUTLINE },
});
