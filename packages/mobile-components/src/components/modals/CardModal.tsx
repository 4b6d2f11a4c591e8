import type { ReactNode } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { SECONDARY_TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { CloseIcon } from '../icons/CloseIcon';
import { ModalLayer } from './ModalLayer';
import { Overlay } from './Overlay';
import { type MovingModal, useModalMoves } from './useModalMoves';

/** The card rises into its place unless it `startsInPlace`; it always sinks when it closes. */
export const useCardMoves = ({ startsInPlace = false } = {}): MovingModal =>
  useModalMoves({ fade: { duration: 275 }, slide: { duration: 225, from: 100, isOnlyOut: startsInPlace } });

interface CardModalProps {
  /** What a screen reader says when it opens. */
  readonly label: string;
  /** Of `useCardMoves`; the card's own buttons close it through them. */
  readonly moves: MovingModal;
  /** The back button, the cross or a touch beside the card has closed it. Without it, only its own buttons do. */
  readonly onDismiss?: () => void;
  readonly hasCross?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** A white card in the middle of the dimmed screen. */
export function CardModal({ label, moves, onDismiss, hasCross = false, style, children }: CardModalProps) {
  const t = useTranslation();
  const { opacity, translateY, close } = moves;
  const dismiss = onDismiss && (() => close(onDismiss));
  return (
    <ModalLayer label={label} onBack={dismiss}>
      <Overlay opacity={opacity} onPress={dismiss} />
      <View style={styles.place}>
        <Animated.View style={[styles.card, style, { opacity, transform: [{ translateY }] }]}>
          {children}
          {hasCross && (
            <OpacityTouchable
              accessibilityLabel={t('global-user:close')}
              onPress={dismiss}
              style={styles.corner}
            >
              <CloseIcon fill={SECONDARY_TEXT_COLOR} style={styles.cross} />
            </OpacityTouchable>
          )}
        </Animated.View>
      </View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 16, pointerEvents: 'box-none' },
  card: {
    flexShrink: 1,
    width: '100%',
    maxWidth: 420,
    maxHeight: 500,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
  corner: { position: 'absolute', top: 0, right: 0, padding: 16 },
  cross: { width: 12, height: 12 },
});
