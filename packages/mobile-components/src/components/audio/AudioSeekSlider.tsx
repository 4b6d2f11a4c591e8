import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { TEXT_COLOR } from '../design/colors';
import { SeekSlider } from './SeekSlider';

interface AudioSeekSliderProps {
  /** In milliseconds, as `max` and `interval` are. */
  readonly currentTime: number;
  readonly max: number;
  readonly interval: number;
  readonly sliderLength: number;
  readonly onValuesChange: (time: number) => void;
  readonly onValuesChangeFinish: (time: number) => void;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

export const PILL_TRACK_COLOR = 'rgb(167, 167, 167)';

/** Narrow, so that it leaves the buttons beside it their room. */
const TOUCH_AREA = { width: 30, height: 44 };

/** The slider in a sound's pill. */
export const AudioSeekSlider = (props: AudioSeekSliderProps) => (
  <SeekSlider
    time={props.currentTime}
    max={props.max}
    step={props.interval}
    length={props.sliderLength}
    color={TEXT_COLOR}
    markerSize={10}
    touchArea={TOUCH_AREA}
    trackStyle={styles.track}
    onChange={props.onValuesChange}
    onFinish={props.onValuesChangeFinish}
    style={props.containerStyle}
  />
);

const styles = StyleSheet.create({ track: { backgroundColor: PILL_TRACK_COLOR } });
