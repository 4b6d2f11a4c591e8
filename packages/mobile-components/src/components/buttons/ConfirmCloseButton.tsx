/*
 * Draws a cross that runs the caller's `onPress` or, without one, opens the caller's question. The
 * press and `useBackButton` share one function, so both take the same decision. Whether the
 * question is open is state of this component, and the `Modal` is mounted only while it is.
 */
import { type ComponentType, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useDesign } from '../design/useDesign';
import { useNoEdgeSwipe } from '../device/edgeSwipe';
import { useBackButton } from '../device/useBackButton';
import { useTranslation } from '../i18n/useTranslation';
import { CloseIcon } from '../icons/CloseIcon';
import { OpacityTouchable } from './OpacityTouchable';

export interface CloseQuestionProps {
  /**
   * Has to be called for the question to go away, also after a confirmation: `onConfirm` is the
   * caller's own function and doesn't reset the state here.
   */
  readonly closeModal: () => void;
  readonly onConfirm?: () => void;
}

interface ConfirmCloseButtonProps {
  /** Without it a press draws the `Modal`. */
  readonly onPress?: () => void;
  readonly Modal?: ComponentType<CloseQuestionProps>;
  /**
   * Handed to the `Modal` as `onConfirm`; a press on the cross doesn't run it.
   */
  readonly onConfirmPress?: () => void;
  /** False where a press closes at once. */
  readonly asks?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly iconStyle?: StyleProp<ViewStyle>;
  /** The design's main colour unless given. */
  readonly iconColor?: string;
}

/** A cross that may ask before it closes. */
export function ConfirmCloseButton(props: ConfirmCloseButtonProps) {
  const { onPress, Modal, onConfirmPress, asks = true, style, iconStyle, iconColor } = props;
  const t = useTranslation();
  const { mainColor } = useDesign();
  const [isAsking, setAsking] = useState(false);
  const close = () => (onPress ? onPress() : setAsking(true));
  useBackButton(close);
  // `asks` matters to this hook alone. What a press does depends on `onPress`, so a caller that
  // sets `asks` to false needs to pass a handler too.
  useNoEdgeSwipe(asks);
  return (
    <>
      <OpacityTouchable
        accessibilityLabel={t('global-user:close')}
        onPress={close}
        hitSlop={10}
        style={[styles.button, style]}
      >
        <CloseIcon fill={iconColor ?? mainColor} style={[styles.icon, iconStyle]} />
      </OpacityTouchable>
      {isAsking && Modal && <Modal closeModal={() => setAsking(false)} onConfirm={onConfirmPress} />}
    </>
  );
}

const styles = StyleSheet.create({
  button: { padding: 5, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 19, height: 19 },
});
