import type { Design } from '@meridane/core/design/records';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useTranslation } from '../../i18n/useTranslation';
import { Text } from '../../text/Text';
import { HeartIcon, StackedSquaresIcon } from '../pictures';
import { usePulse } from '../usePulse';

interface QuestionCounterProps {
  readonly currentIndex: number;
  readonly nbrOfQuestions: number;
  readonly design: Design;
}

export function QuestionCounter({ currentIndex, nbrOfQuestions, design }: QuestionCounterProps) {
  const t = useTranslation();
  const text = [styles.text, { color: design.mainColorText }];
  return (
    <View accessible style={[styles.half, styles.left]}>
      <View style={styles.row}>
        <Text numberOfLines={1} style={text}>{`${currentIndex + 1} / ${nbrOfQuestions}`}</Text>
        <StackedSquaresIcon fill={design.mainColorText} style={styles.icon} />
      </View>
      <Text numberOfLines={1} style={text}>
        {t('global-user:lesson.chapter.quizz.question', { count: nbrOfQuestions })}
      </Text>
    </View>
  );
}

export function LivesCounter({ lifeLeft }: { readonly lifeLeft: number }) {
  const t = useTranslation();
  const pulse = usePulse(lifeLeft, 1000);
  const heart = useAnimatedStyle(() => {
    const shift = -20 * pulse.get();
    return { transform: [{ translateX: shift }, { translateY: shift }, { scale: 1 + 1.5 * pulse.get() }] };
  });
  return (
    <View accessible style={[styles.half, styles.right]}>
      <View style={styles.row}>
        <Text style={[styles.text, styles.lives]}>{lifeLeft}</Text>
        <Animated.View style={heart}>
          <HeartIcon style={styles.icon} />
        </Animated.View>
      </View>
      <Text numberOfLines={2} style={styles.text}>
        {/* No life left takes the singular too. */}
        {t('global-user:lesson.chapter.quizz.lifeLeft', { count: Math.max(1, lifeLeft) })}
      </Text>
    </View>
  );
}

/** Keeps a counter clear of the round button in the middle. */
const BESIDE_BUTTON = 40;

const styles = StyleSheet.create({
  half: {
    position: 'absolute',
    width: '50%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  left: { left: 0, paddingRight: BESIDE_BUTTON },
  right: { right: 0, paddingLeft: BESIDE_BUTTON },
  row: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  text: { fontSize: 13, fontWeight: 'bold', color: 'black', textAlign: 'center' },
  lives: { fontSize: 15 },
  icon: { width: 20, height: 20 },
});
