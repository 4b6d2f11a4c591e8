import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useBigPulse } from '../animation/useBigPulse';
import { RippleTouchable } from '../buttons/RippleTouchable';
import type { IconComponent } from '../icons/iconProps';
import { Text } from '../text/Text';

export interface MoodButtonProps {
  readonly Icon: IconComponent;
  readonly iconStyle?: StyleProp<ViewStyle>;
  readonly text: string;
  /** While active. */
  readonly textColor: string;
  readonly rippleBackground?: string;
  readonly isActive: boolean;
  /** How many learners have the mood. */
  readonly moodNbr?: number;
  readonly hideMoodNumber?: boolean;
  readonly onPress?: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

const GREY = 'rgb(110, 114, 119)';
const DARK_GREY = 'rgb(60, 60, 60)';
const PULSE = 375;

export function MoodButton({
  Icon,
  iconStyle,
  text,
  textColor,
  rippleBackground,
  isActive,
  moodNbr,
  hideMoodNumber = false,
  onPress,
  style,
}: MoodButtonProps) {
  const pulse = useBigPulse(isActive, PULSE);
  const showsNumber = typeof moodNbr === 'number' && !hideMoodNumber;
  const color = { color: isActive ? textColor : GREY };
  return (
    <RippleTouchable
      accessibilityRole="checkbox"
      aria-checked={isActive}
      background={rippleBackground}
      onPress={onPress}
      style={style}
    >
      <View style={styles.column}>
        <Animated.View style={[styles.icon, pulse]}>
          <Icon {...(!isActive && { fill: GREY, fillSecondary: DARK_GREY })} style={iconStyle} />
        </Animated.View>
        <Text style={[styles.text, color, isActive && !showsNumber && styles.bold]}>{text}</Text>
        {showsNumber && <Text style={[styles.number, color]}>{moodNbr}</Text>}
      </View>
    </RippleTouchable>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center' },
  icon: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, lineHeight: 17 },
  bold: { fontWeight: 'bold' },
  number: { fontSize: 14, lineHeight: 15, fontWeight: 'bold' },
});
