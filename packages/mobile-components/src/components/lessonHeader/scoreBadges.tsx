import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ReduceMotion, useSharedValue, withRepeat, withSequence, withTiming } from 'react-native-reanimated';
import { useDesign } from '../design/useDesign';
import { type Progress, timed } from '../drawings/progress';
import { ScoreBadgeAnimation } from '../drawings/ScoreBadgeAnimation';
import { useTranslation } from '../i18n/useTranslation';
import { HexagonShape } from '../icons/HexagonShape';
import { useSpoken } from '../notices/useSpoken';
import { Text } from '../text/Text';

const HALF_CYCLE = 800;
const CYCLES = 4;

/** Goes up and down a few times whenever the score changes. */
function useCheer(score: number): Progress {
  const progress = useSharedValue(0);
  const cheered = useRef(score);
  useEffect(() => {
    if (cheered.current === score) return;
    cheered.current = score;
    const cycle = withSequence(
      ReduceMotion.Never,
      withTiming(1, timed(HALF_CYCLE)),
      withTiming(0, timed(HALF_CYCLE)),
    );
    progress.set(0);
    progress.set(withRepeat(cycle, CYCLES, false, undefined, ReduceMotion.Never));
  }, [score, progress]);
  return progress;
}

interface ScoreProps {
  readonly score: number;
}

interface ScoreBadgeProps extends ScoreProps {
  readonly size: number;
  readonly animationSize: number;
  readonly scoreStyle: { readonly fontSize: number };
}

function ScoreBadge({ score, size, animationSize, scoreStyle }: ScoreBadgeProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const progress = useCheer(score);
  const unit = t('global-user:pointShort', { count: score });
  const inWords = `${score} ${unit}`;
  useSpoken(inWords, true);
  const box = { width: size, height: size };
  return (
    <View accessible role="img" aria-label={inWords} style={[styles.badge, box]}>
      <View style={styles.behind}>
        <ScoreBadgeAnimation progress={progress} size={animationSize} color={mainColor} />
      </View>
      <HexagonShape fill={mainColor} style={[styles.behind, box]} />
      <Text allowFontScaling={false} style={[styles.text, scoreStyle]}>
        {score}
      </Text>
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.text, styles.unit]}>
        {unit}
      </Text>
    </View>
  );
}

/** The points won so far, in a lesson's header. */
export const ChapterCurrentScore = ({ score }: ScoreProps) => (
  <ScoreBadge score={score} size={35} animationSize={61.25} scoreStyle={styles.smallScore} />
);

/** The same, a little larger, during a challenge. */
export const CurrentScore = ({ score }: ScoreProps) => (
  <View style={styles.largeBox}>
    <ScoreBadge score={score} size={40} animationSize={90} scoreStyle={styles.largeScore} />
  </View>
);

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center' },
  behind: { position: 'absolute' },
  text: { color: 'white', fontWeight: 'bold', textAlign: 'center' },
  smallScore: { fontSize: 10, lineHeight: 11, letterSpacing: -0.25 },
  largeScore: { fontSize: 11, lineHeight: 12 },
  unit: { fontSize: 9, lineHeight: 10 },
  largeBox: { width: 60, height: 60, paddingLeft: 25, justifyContent: 'center' },
});
