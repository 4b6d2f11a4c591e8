import { halfLuminance } from '@meridane/core/design/mixing';
import { StyleSheet } from 'react-native';
import { OpacityTouchable } from '../../buttons/OpacityTouchable';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { useTranslation } from '../../i18n/useTranslation';
import { Text } from '../../text/Text';

interface ValidateAnswerButtonProps {
  readonly mainColor: string;
  readonly mainColorText: string;
  readonly onPress: () => void;
  readonly disabled?: boolean;
}

const TOUCH_MARGIN = { top: 12, bottom: 12, left: 15, right: 15 };

export function ValidateAnswerButton({
  mainColor,
  mainColorText,
  onPress,
  disabled,
}: ValidateAnswerButtonProps) {
  const label = useTranslation()('global-user:lesson.chapter.button.validate');
  // Many languages have a longer word, and a browser does not shrink a text by itself.
  const fontSize = Math.min(18, Math.floor(128 / label.length));
  return (
    <OpacityTouchable
      onPress={() => onPress()}
      disabled={disabled}
      hitSlop={TOUCH_MARGIN}
      activeOpacity={0.85}
      style={[
        styles.button,
        { backgroundColor: mainColorText, borderColor: disabled ? '#d6d5d5' : halfLuminance(mainColor) },
        !disabled && ELEVATION_STYLES.lvl5,
      ]}
    >
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.label, { fontSize, color: disabled ? '#ededed' : mainColor }]}
      >
        {label}
      </Text>
    </OpacityTouchable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    bottom: 10,
    alignSelf: 'center',
    width: 80,
    height: 80,
    borderRadius: 40,
    borderWidth: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { letterSpacing: -0.5 },
});
