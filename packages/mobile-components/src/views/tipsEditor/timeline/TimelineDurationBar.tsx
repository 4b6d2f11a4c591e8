import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { formatTime } from '../../../components/audio/formatTime';
import { Text } from '../../../components/text/Text';
import { TRIMMER } from '../../../components/video/constants';
import { widthOf } from './scale';

const { TIME_PER_TICK, TICK_WIDTH, TICK_HEIGHT, BIG_TICK_HEIGHT, ONE_SECOND_WIDTH } = TRIMMER;

/** Of one drawing of ticks. Android makes a bitmap of each, and shows none that is wider than its largest texture. */
const STRETCH = 20_000;

/** From 0 up to and including the end. */
const timesUpTo = (end: number, step: number) =>
  Array.from({ length: Math.floor(end / step) + 1 }, (_, index) => index * step);

function Ticks({ last }: { readonly last: number }) {
  const lines = timesUpTo(last, TIME_PER_TICK).map(
    (time) => `M${widthOf(time) + TICK_WIDTH / 2} 0v${time % 1000 === 0 ? BIG_TICK_HEIGHT : TICK_HEIGHT}`,
  );
  return (
    <Svg width={widthOf(last + TIME_PER_TICK)} height={BIG_TICK_HEIGHT} style={styles.ticks}>
      <Path d={lines.join('')} stroke="white" strokeWidth={TICK_WIDTH} />
    </Svg>
  );
}

/** The ruler, for a whole number of ticks. A screen reader hears the times from the thumbs. */
export const TimelineDurationBar = memo(function TimelineDurationBar({
  duration,
}: {
  readonly duration: number;
}) {
  return (
    <View
      aria-hidden
      testID="timeline.ruler"
      style={[styles.ruler, { width: widthOf(duration) + TICK_WIDTH }]}
    >
      <View style={styles.row}>
        {timesUpTo(duration, STRETCH).map((start) => (
          <Ticks key={start} last={Math.min(duration - start, STRETCH - TIME_PER_TICK)} />
        ))}
      </View>
      <View style={styles.row}>
        {timesUpTo(duration, 1000).map((time) => (
          <Text
            key={time}
            style={[styles.label, time === 0 ? styles.first : time === duration && styles.last]}
          >
            {formatTime(time)}
          </Text>
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  ruler: { marginBottom: 12 },
  row: { flexDirection: 'row' },
  ticks: { flexShrink: 0 },
  label: {
    width: ONE_SECOND_WIDTH,
    flexShrink: 0,
    fontSize: 10,
    lineHeight: 13,
    color: 'white',
    textAlign: 'center',
    userSelect: 'none',
  },
  first: { width: ONE_SECOND_WIDTH / 2, textAlign: 'left' },
  last: { width: ONE_SECOND_WIDTH / 2, textAlign: 'right' },
});
