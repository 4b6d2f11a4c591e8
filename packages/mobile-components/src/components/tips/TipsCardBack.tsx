import type { Mood, TipMoods, TipRecord } from '@meridane/core/tips/records';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { Text } from '../text/Text';
import { LikeMoodButton, UsefulMoodButton } from './moodButtons';

interface TipsCardBackProps {
  readonly isVisible: boolean;
  readonly tip: TipRecord;
  readonly tipsUserMetrics: TipMoods | null;
  readonly onMoodPress: (mood: Mood) => void;
  readonly onFlipPress: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** Where the learner says what a tip was worth. */
export function TipsCardBack({
  isVisible,
  tip,
  tipsUserMetrics,
  onMoodPress,
  onFlipPress,
  style,
}: TipsCardBackProps) {
  if (!isVisible) return null;
  const mood = { tip, tipsUserMetrics, onPress: onMoodPress };
  return (
    <View style={[styles.card, style]}>
      <View style={styles.moods}>
        <View style={styles.cell}>
          <LikeMoodButton {...mood} />
        </View>
        <View style={styles.cell}>
          <UsefulMoodButton {...mood} />
        </View>
      </View>
      <OpacityTouchable onPress={onFlipPress} style={styles.bar}>
        <Text style={styles.flip}>Flip</Text>
      </OpacityTouchable>
    </View>
  );
}

const RADIUS = 5;

const styles = StyleSheet.create({
  card: { flex: 1, borderRadius: RADIUS, backgroundColor: 'white', ...ELEVATION_STYLES.lvl3 },
  moods: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignContent: 'center', padding: 5 },
  cell: { width: '50%', height: '50%', alignItems: 'center', justifyContent: 'center' },
  bar: {
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomLeftRadius: RADIUS,
    borderBottomRightRadius: RADIUS,
    backgroundColor: '#D8D8D8',
  },
  flip: { fontWeight: 'bold', color: '#6C7278' },
});
