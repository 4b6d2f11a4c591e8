/*
 * Draws a cross that runs the caller's handler or, without one, dispatches `goBack`. The
 * translated label names it for screen readers, as the icon has no text.
 */
import type { Design } from '@meridane/core/design/records';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { goBack } from '../../navigation/actions';
import { useBackButton } from '../device/useBackButton';
import { useTranslation } from '../i18n/useTranslation';
import { CloseIcon } from '../icons/CloseIcon';
import { useAppDispatch } from '../state/hooks';
import { OpacityTouchable } from './OpacityTouchable';

interface CloseButtonProps {
  readonly design?: Pick<Design, 'mainColor'>;
  /** Goes back one screen unless given. */
  readonly onPress?: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

export function CloseButton({ design, onPress, style }: CloseButtonProps) {
  const dispatch = useAppDispatch();
  const t = useTranslation();
  // Gets the caller's handler as it is, so undefined where none was given; the fallback to
  // `goBack` belongs to the press below.
  useBackButton(onPress);
  return (
    <OpacityTouchable
      accessibilityLabel={t('global-user:close')}
      onPress={() => (onPress ? onPress() : dispatch(goBack()))}
      hitSlop={13}
      style={style}
    >
      <CloseIcon fill={design?.mainColor} style={styles.icon} />
    </OpacityTouchable>
  );
}

/**
 * With 13 more on each side from `hitSlop`, the cross of 19 takes touches over 45.
 */
const styles = StyleSheet.create({ icon: { width: 19, height: 19 } });
