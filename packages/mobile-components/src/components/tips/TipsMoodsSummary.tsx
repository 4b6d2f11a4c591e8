import { brighten } from '@meridane/core/design/mixing';
import { getTipsAllMoodsMetrics, getTipsNumberOfMoods } from '@meridane/core/tips/moods';
import { MOODS, type Mood, type TipMoods, type TipRecord } from '@meridane/core/tips/records';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '../text/Text';
import { TIPS_MOOD_COLORS, TIPS_MOOD_ICONS } from './moods';

interface TipsMoodsSummaryProps {
  readonly tip: TipRecord;
  readonly tipsUserMetrics: TipMoods | null;
  readonly style?: StyleProp<ViewStyle>;
}

const DISC = 21;
/** Each disc covers a part of the next one. */
const STEP = 12;
const ICON_SIZES: Readonly<Record<Mood, number>> = { like: 13, usefull: 15 };

/** How many moods learners have on a tip, and which: the most frequent in front. */
export function TipsMoodsSummary({ tip, tipsUserMetrics, style }: TipsMoodsSummaryProps) {
  const total = getTipsNumberOfMoods(tip, tipsUserMetrics);
  if (total === 0) return null;
  const counts = getTipsAllMoodsMetrics(tip, tipsUserMetrics);
  const moods = Object.values(MOODS)
    .filter((mood) => counts[mood] > 0)
    .sort((a, b) => counts[a] - counts[b]);
  return (
    <View style={[styles.row, style]}>
      <Text style={styles.total}>{total}</Text>
      <View style={{ width: DISC + STEP * (moods.length - 1), height: DISC }}>
        {moods.map((mood, i) => {
          const Icon = TIPS_MOOD_ICONS[mood];
          const place = {
            left: STEP * (moods.length - 1 - i),
            backgroundColor: brighten(TIPS_MOOD_COLORS[mood], 2.1),
          };
          return (
            <View key={mood} style={[styles.disc, place]}>
              <Icon style={{ width: ICON_SIZES[mood], height: ICON_SIZES[mood] }} />
            </View>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  total: { marginRight: 4, fontSize: 13, fontWeight: 'bold', color: '#4e4e4e' },
  disc: {
    position: 'absolute',
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    borderWidth: 1.6,
    borderColor: 'white',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
