import type { Design } from '@meridane/core/design/records';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { OpacityTouchable } from '../../buttons/OpacityTouchable';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { useTranslation } from '../../i18n/useTranslation';
import { Text } from '../../text/Text';
import { TruthIcon } from '../pictures';
import { truthKey } from './truth';

interface TrueFalseButtonProps {
  readonly isTrue: boolean;
  /** What the learner has pressed. */
  readonly value: boolean | null;
  readonly design: Design;
  readonly onPress: (isTrue: boolean) => void;
}

const CHOICE_DURATION = 450;

/** Grows when it is the chosen one, and shrinks when the other is. */
export function TrueFalseButton({ isTrue, value, design, onPress }: TrueFalseButtonProps) {
  const t = useTranslation();
  const scale = useSharedValue(1);
  useEffect(() => {
    if (value === null) return;
    scale.set(withTiming(value === isTrue ? 1.2 : 0.8, { duration: CHOICE_DURATION, easing: Easing.bounce }));
  }, [isTrue, scale, value]);
  const scaled = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return (
    <Animated.View style={scaled}>
      <OpacityTouchable
        accessibilityRole="radio"
        aria-checked={value === isTrue}
        activeOpacity={0.8}
        onPress={() => onPress(isTrue)}
        style={[styles.button, { backgroundColor: design.mainColor }]}
      >
        <TruthIcon isTrue={isTrue} fill={design.mainColorText} style={styles.icon} />
        <Text style={[styles.label, { color: design.mainColorText }]}>{t(truthKey(isTrue))}</Text>
      </OpacityTouchable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: {
    width: 86,
    height: 86,
    margin: 12,
    borderRadius: 43,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    ...ELEVATION_STYLES.lvl3,
  },
  icon: { width: 28, height: 28 },
  label: { fontSize: 15, fontWeight: 'bold' },
});
