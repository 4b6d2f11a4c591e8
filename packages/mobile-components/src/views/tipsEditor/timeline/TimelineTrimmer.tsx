import { roundInteger } from '@meridane/core/common/roundInteger';
import type { Span } from '@meridane/core/tips/film/overlayEdits';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Triangle } from '../../../components/selects/Triangle';
import { Slider } from '../../../components/slider/Slider';
import { TRIMMER } from '../../../components/video/constants';
import { AMBER } from '../chrome/colors';
import { FRAME_SIZE, LINE_WIDTH, spokenTime, TOUCH_WIDTH, widthOf } from './scale';

interface TrimmerMarkerProps {
  /** Where the span lies. */
  readonly direction: 'left' | 'right';
  readonly color: string;
}

const TrimmerMarker = ({ direction, color }: TrimmerMarkerProps) => (
  <View style={[styles.line, { backgroundColor: color }]}>
    <Triangle {...{ direction, color }} width={10} height={16} style={[styles.arrow, styles[direction]]} />
  </View>
);

export interface TrimmerOptions {
  /** A tick unless given. No span is shorter. */
  readonly trimmerStep?: number;
  readonly pickerColor?: string;
  /** Of a thumb that is held. */
  readonly pickerFocusColor?: string;
  /** At each step of a drag. */
  readonly onChange?: (span: Span) => void;
  /** When the thumb is let go. */
  readonly onChangeFinish?: (span: Span) => void;
}

interface TimelineTrimmerProps extends TrimmerOptions {
  readonly values: Span;
  readonly videoDuration: number;
}

const TOUCH_AREA = { width: TOUCH_WIDTH, height: FRAME_SIZE };

/** Two thumbs over the pictures, and the span between them. */
export function TimelineTrimmer(props: TimelineTrimmerProps) {
  const { values, videoDuration, pickerColor = AMBER, pickerFocusColor = 'white' } = props;
  const t = useTranslation();
  const step = props.trimmerStep ?? TRIMMER.TIME_PER_TICK;
  const max = roundInteger(videoDuration, step);
  // The thumb that was not moved may stand between two steps.
  const snapped = (span: readonly number[]): Span => [
    roundInteger(span[0], step),
    roundInteger(span[1], step),
  ];
  return (
    <Slider
      {...{ values, max, step }}
      minGap={step}
      length={widthOf(max)}
      height={FRAME_SIZE}
      touchArea={TOUCH_AREA}
      label={[t('global-user:tipsEdit.spanStart'), t('global-user:tipsEdit.spanEnd')]}
      valueText={spokenTime}
      accessibilityStep={step}
      renderThumb={({ index, pressed }) => (
        <TrimmerMarker
          direction={index === 0 ? 'right' : 'left'}
          color={pressed ? pickerFocusColor : pickerColor}
        />
      )}
      onChange={(span) => props.onChange?.(snapped(span))}
      onFinish={(span) => props.onChangeFinish?.(snapped(span))}
      style={styles.slider}
      trackStyle={styles.track}
      selectedStyle={[styles.span, { backgroundColor: pickerColor }]}
    />
  );
}

const styles = StyleSheet.create({
  slider: { position: 'absolute', top: 0, left: TRIMMER.TICK_WIDTH / 2 },
  track: { height: FRAME_SIZE, backgroundColor: 'transparent' },
  span: { opacity: 0.5 },
  line: { width: LINE_WIDTH, height: FRAME_SIZE, justifyContent: 'center' },
  arrow: { position: 'absolute' },
  right: { left: LINE_WIDTH - 1 },
  left: { right: LINE_WIDTH - 1 },
});
