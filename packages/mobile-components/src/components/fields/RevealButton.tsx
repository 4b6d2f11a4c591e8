/*
 * Draws a password field's eye as a switch. It keeps no state: a press only calls `onPress`, and
 * the icon and the checked state follow once the caller passes a new `isRevealed`.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { useTranslation } from '../i18n/useTranslation';
import { CrossedEyeIcon, EyeIcon } from '../icons/icons';

interface RevealButtonProps {
  readonly isRevealed: boolean;
  readonly onPress: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** Shows a password in clear, or hides it again. */
export function RevealButton({ isRevealed, onPress, style }: RevealButtonProps) {
  const t = useTranslation();
  // The icon shows what a press leads to: the crossed eye stands while the password is in clear.
  const Icon = isRevealed ? CrossedEyeIcon : EyeIcon;
  return (
    <OpacityTouchable
      accessibilityRole="switch"
      accessibilityLabel={t('global-user:login.showPassword')}
      aria-checked={isRevealed}
      onPress={onPress}
      hitSlop={7}
      style={[styles.button, style]}
    >
      <Icon fill="white" style={styles.icon} />
    </OpacityTouchable>
  );
}

/**
 * With the hit slop of 7 on each side, the 30 by 30 button asks for touches over 44 by 44.
 */
const styles = StyleSheet.create({
  button: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 22, height: 22 },
});
