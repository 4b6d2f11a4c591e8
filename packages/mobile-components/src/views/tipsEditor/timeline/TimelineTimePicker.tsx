import { roundInteger } from '@meridane/core/common/roundInteger';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Slider } from '../../../components/slider/Slider';
import { TRIMMER } from '../../../components/video/constants';
import { AMBER } from '../chrome/colors';
import { FRAME_SIZE, LINE_WIDTH, spokenTime, TOUCH_WIDTH, widthOf } from './scale';

const { TIME_PER_TICK, TICK_WIDTH, PICKER_SIZE, BIG_TICK_HEIGHT } = TRIMMER;

const RED = '#DA3A4C';
const HEIGHT = BIG_TICK_HEIGHT + 12;
/** It reaches further down than the drawing, and never up over the parts. */
const TOUCH_AREA = { width: TOUCH_WIDTH, height: TOUCH_WIDTH };

function TimePickerMarker({ pressed }: { readonly pressed: boolean }) {
  const color = { backgroundColor: pressed ? AMBER : RED };
  return (
    <View style={styles.marker}>
      <View style={[styles.line, color]} />
      <View style={[styles.head, color]} />
    </View>
  );
}

const renderMarker = ({ pressed }: { readonly pressed: boolean }) => <TimePickerMarker pressed={pressed} />;

interface TimelineTimePickerProps {
  readonly currentTime: number;
  readonly videoDuration: number;
  /** Only when the marker is let go: the player is not to seek all the way. */
  readonly onTimeChange?: (time: number) => void;
}

/** The marker on the ruler. */
export function TimelineTimePicker({ currentTime, videoDuration, onTimeChange }: TimelineTimePickerProps) {
  const t = useTranslation();
  const max = roundInteger(videoDuration, TIME_PER_TICK);
  return (
    <Slider
      values={[currentTime]}
      max={max}
      step={TIME_PER_TICK}
      length={widthOf(max)}
      height={TOUCH_AREA.height}
      touchArea={TOUCH_AREA}
      label={t('global-user:player.position')}
      valueText={spokenTime}
      accessibilityStep={1000}
      renderThumb={renderMarker}
      onFinish={([time]) => onTimeChange?.(time)}
      style={styles.slider}
      trackStyle={styles.track}
    />
  );
}

const styles = StyleSheet.create({
  slider: { position: 'absolute', top: FRAME_SIZE, left: TICK_WIDTH / 2 },
  track: { backgroundColor: 'transparent' },
  marker: {
    height: HEIGHT,
    marginBottom: TOUCH_AREA.height - HEIGHT,
    width: PICKER_SIZE,
    alignItems: 'center',
  },
  line: { width: LINE_WIDTH, height: HEIGHT - 2 },
  head: {
    position: 'absolute',
    bottom: 0,
    width: PICKER_SIZE,
    height: PICKER_SIZE,
    borderRadius: PICKER_SIZE / 2,
  },
});
