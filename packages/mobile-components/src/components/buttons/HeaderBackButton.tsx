/*
 * Draws a back arrow that runs the caller's handler or, without one, dispatches `goBack`. Its
 * label is a translated text, since the arrow alone says nothing to a screen reader.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { goBack } from '../../navigation/actions';
import { useBackButton } from '../device/useBackButton';
import { useTranslation } from '../i18n/useTranslation';
import { BackIcon } from '../icons/BackIcon';
import { useAppDispatch } from '../state/hooks';
import { OpacityTouchable } from './OpacityTouchable';

interface HeaderBackButtonProps {
  readonly color?: string;
  readonly style?: StyleProp<ViewStyle>;
  /** Goes back one screen unless given. */
  readonly onPress?: () => void;
}

export function HeaderBackButton({ color, style, onPress }: HeaderBackButtonProps) {
  const dispatch = useAppDispatch();
  const t = useTranslation();
  // Receives only the caller's handler, undefined included, and not the fallback used for a press.
  useBackButton(onPress);
  return (
    <OpacityTouchable
      // The plain "Back" is missing in nine languages, this one in none.
      accessibilityLabel={t('global-user:lesson.chapter.quizz.explanationBack')}
      onPress={() => (onPress ? onPress() : dispatch(goBack()))}
      style={[styles.button, style]}
    >
      <BackIcon fill={color} style={styles.icon} />
    </OpacityTouchable>
  );
}

/**
 * The small arrow sits in the middle of an area of 50 by 50, which takes the touches without a
 * `hitSlop`. A size in the caller's `style` comes later and replaces it.
 */
const styles = StyleSheet.create({
  button: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 17, height: 17 },
});
