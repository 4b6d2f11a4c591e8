import { View } from 'react-native';
import { useTranslation } from '../i18n/useTranslation';
import { Slider, type SliderProps } from '../slider/Slider';
import { formatTime } from './formatTime';

interface SeekSliderProps
  extends Pick<
    SliderProps,
    | 'max'
    | 'step'
    | 'length'
    | 'height'
    | 'touchArea'
    | 'trackStyle'
    | 'disabled'
    | 'style'
    | 'onStart'
    | 'pressOnTrack'
  > {
  /** In milliseconds, as `max` and `step` are. */
  readonly time: number;
  /** Of the passed part and the marker. */
  readonly color: string;
  readonly markerSize: number;
  readonly pressedMarkerSize?: number;
  readonly onChange: (time: number) => void;
  readonly onFinish: (time: number) => void;
}

/** How far a player has got, with a disc to drag. */
export function SeekSlider({
  time,
  color,
  markerSize,
  pressedMarkerSize = markerSize,
  onChange,
  onFinish,
  ...slider
}: SeekSliderProps) {
  const t = useTranslation();
  const disc = (size: number) => ({
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundColor: color,
  });
  return (
    <Slider
      {...slider}
      values={[Math.min(time, slider.max)]}
      label={t('global-user:player.position')}
      valueText={formatTime}
      selectedStyle={{ backgroundColor: color }}
      renderThumb={({ pressed }) => <View style={disc(pressed ? pressedMarkerSize : markerSize)} />}
      onChange={([value = 0]) => onChange(value)}
      onFinish={([value = 0]) => onFinish(value)}
    />
  );
}
