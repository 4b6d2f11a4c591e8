/*
 * Puts the outcome of a session into two labelled bars, one for the success ratio and one for the
 * points won against the questions answered. It calculates nothing beyond rounding and fractions;
 * the figures come in as props from MemorizeFinish, which holds them fixed.
 */
import { MAX_CONTAINER_WIDTH } from '@meridane/core/context/layout';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AvatarProgressCircle } from '../../../components/avatars/AvatarProgressCircle';
import { INACTIVE_COLOR, SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ProgressBar } from '../../../components/progress/ProgressBar';
import { ResultBlock } from '../../../components/results/ResultBlock';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { openMenu } from '../../../navigation/actions';

interface ScoreCardProps {
  /**
   * Shown as a fraction of the answered questions, so it should not exceed them if the bar is to
   * stay within its track.
   */
  readonly pointsWon: number;
  /**
   * May be 0 when the time ran out before the first answer.
   */
  readonly answered: number;
  /** Percent. */
  readonly successRatio: number;
}

/**
 * The text rounds the ratio while the bar does not: 66.6 reads as 67% but fills 0.666 of its
 * length. For the points, 6 won out of 8 answered fill 0.75. With 0 answered, the && yields 0 and
 * the division by zero, which would give NaN, is never reached.
 */
export function ScoreCard({ pointsWon, answered, successRatio }: ScoreCardProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { secondaryColor } = useDesign();
  // The upper bar follows the window but stops growing at the container's maximum, less 80 for the
  // space at its sides.
  const { width } = useWindowDimensions();
  const success = t('global-user:memorize.success');
  const points = t('global-user:revisionPointsWon');
  return (
    <ResultBlock style={styles.card}>
      <Text style={styles.text}>{`${Math.round(successRatio)}% ${success}`}</Text>
      <ProgressBar
        label={success}
        progress={successRatio / 100}
        fill={secondaryColor}
        style={[styles.bar, { width: Math.min(width, MAX_CONTAINER_WIDTH) - 80 }]}
      />
      <View style={styles.row}>
        <AvatarProgressCircle size={80} onPress={() => dispatch(openMenu())} />
        <View>
          <Text style={styles.text}>{`${points}: ${pointsWon}/${answered}`}</Text>
          <ProgressBar
            label={points}
            progress={answered && pointsWon / answered}
            fill={secondaryColor}
            style={[styles.bar, styles.short]}
          />
        </View>
      </View>
    </ResultBlock>
  );
}

const styles = StyleSheet.create({
  card: { padding: 20 },
  text: { marginBottom: 8, fontSize: 12, textAlign: 'center', color: SECONDARY_TEXT_COLOR },
  bar: { height: 10, borderRadius: 5, borderWidth: 1, borderColor: 'white', backgroundColor: INACTIVE_COLOR },
  short: { width: 120, alignSelf: 'center' },
  row: {
    height: 110,
    marginTop: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
});
