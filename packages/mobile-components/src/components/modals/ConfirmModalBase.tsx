import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useReducedMotion } from '../animation/useReducedMotion';
import { ActionButton } from '../buttons/ActionButton';
import { MUTED_TEXT_COLOR, TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { Text } from '../text/Text';
import { BEYOND_EDGE, BOX_WIDTH, DockedBox } from './DockedBox';
import { ModalLayer } from './ModalLayer';
import { Overlay } from './Overlay';
import { useModalMoves } from './useModalMoves';

export interface ConfirmModalProps {
  /** The question. */
  readonly text?: string;
  /** Called once the modal has closed, as `onClose` is; the opener then hides the portal. */
  readonly onConfirm?: () => void;
  /** The user cancelled, or touched beside the box. */
  readonly onClose?: () => void;
  readonly confirmBtnText?: string;
  readonly confirmBtnColor?: string;
  readonly confirmBtnTextColor?: string;
  readonly confirmBtnStyle?: StyleProp<ViewStyle>;
  readonly confirmBtnTextStyle?: StyleProp<TextStyle>;
  /** The edge that the box stands at. */
  readonly position?: 'top' | 'bottom';
}

const FADE = { duration: 290, delay: 75 };

/** A question with two answers; the presets beside it say which ones. */
export function ConfirmModalBase({
  text,
  onConfirm,
  onClose,
  confirmBtnText,
  confirmBtnColor,
  confirmBtnTextColor,
  confirmBtnStyle,
  confirmBtnTextStyle,
  position = 'bottom',
}: ConfirmModalProps) {
  const t = useTranslation();
  const isWide = useWindowDimensions().width > BOX_WIDTH;
  const isCalm = useReducedMotion();
  const { opacity, translateY, close } = useModalMoves({
    fade: FADE,
    slide: { duration: 250, from: BEYOND_EDGE[position] },
  });
  const cancel = () => close(onClose);
  return (
    <ModalLayer label={text ?? confirmBtnText ?? ''} onBack={cancel}>
      <Overlay opacity={opacity} onPress={cancel} />
      <DockedBox
        position={position}
        gap={isWide ? 24 : 0}
        isSquare={!isWide && position === 'top'}
        opacity={isCalm ? opacity : undefined}
        translateY={translateY}
      >
        <View style={styles.content}>
          <Text style={styles.text}>{text}</Text>
          <View style={styles.buttons}>
            <ActionButton
              text={t('global-user:cancel')}
              onPress={cancel}
              bgColor="white"
              textColor={MUTED_TEXT_COLOR}
              btnStyle={[styles.button, styles.cancel]}
            />
            <ActionButton
              text={confirmBtnText}
              onPress={() => close(onConfirm)}
              bgColor={confirmBtnColor}
              textColor={confirmBtnTextColor}
              btnStyle={[styles.button, confirmBtnStyle]}
              textStyle={confirmBtnTextStyle}
            />
          </View>
        </View>
      </DockedBox>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  content: { width: '100%', alignItems: 'center', gap: 26, paddingHorizontal: 20, paddingVertical: 32 },
  text: { maxWidth: 280, fontSize: 17, lineHeight: 24, color: TEXT_COLOR, textAlign: 'center' },
  buttons: { maxWidth: '100%', flexDirection: 'row', gap: 14 },
  button: { minWidth: 116, flexShrink: 1 },
  cancel: { borderWidth: 1, borderColor: '#c6cdd2' },
});
