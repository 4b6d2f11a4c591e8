import { roundInteger } from '@meridane/core/common/roundInteger';
import type { TipOverlay } from '@meridane/core/tips/records';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIMMER } from '../../../components/video/constants';
import { useFilmWidth } from '../chrome/FilmFrame';
import { FRAME_SIZE } from './scale';
import { TimelineDurationBar } from './TimelineDurationBar';
import { TimelineOverlayBar, type TimelineOverlayBarProps } from './TimelineOverlayBar';
import { TimelineTimePicker } from './TimelineTimePicker';
import { TimelineTrimmer, type TrimmerOptions } from './TimelineTrimmer';

/** What every bar takes. It has a trimmer when somebody listens to one, and a marker when it has a time. */
export interface TimelineBarProps extends TrimmerOptions, Omit<TimelineOverlayBarProps, 'overlays'> {
  readonly duration: number;
  /** The trimmer's span; all of the bar unless given. */
  readonly startPos?: number;
  readonly endPos?: number;
  readonly currentTime?: number;
  readonly onTimeChange?: (time: number) => void;
  readonly overlays?: readonly TipOverlay[];
}

interface TimelineColumnProps extends TimelineBarProps {
  /** To which all its times are rounded. */
  readonly grain: number;
  /** The row of pictures. Its room is kept without it, for the trimmer. */
  readonly children: ReactNode;
}

const MARGIN = TRIMMER.PICKER_SIZE / 2;

/** Pictures, ruler and lanes on one scale, with the sliders over them. */
export function TimelineColumn({ grain, children, ...bar }: TimelineColumnProps) {
  const { startPos = 0, endPos = 0, currentTime, overlays, selectedOverlay, design, onOverlayPress } = bar;
  const { trimmerStep, pickerColor, pickerFocusColor, onChange, onChangeFinish } = bar;
  const duration = roundInteger(bar.duration, grain);
  // On a wide screen a short timeline begins under the film.
  const minWidth = useFilmWidth() - 2 * MARGIN;
  return (
    <View style={[styles.column, { minWidth }]}>
      <View style={styles.pictures}>{children}</View>
      <TimelineDurationBar duration={duration} />
      {(onChange || onChangeFinish) && (
        <TimelineTrimmer
          {...{ trimmerStep, pickerColor, pickerFocusColor, onChange, onChangeFinish }}
          values={[roundInteger(startPos, grain), roundInteger(endPos, grain) || duration]}
          videoDuration={duration}
        />
      )}
      {currentTime !== undefined && (
        <TimelineTimePicker
          currentTime={roundInteger(currentTime, grain)}
          videoDuration={duration}
          onTimeChange={bar.onTimeChange}
        />
      )}
      {overlays && <TimelineOverlayBar {...{ overlays, selectedOverlay, design, onOverlayPress }} />}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { marginHorizontal: MARGIN },
  pictures: { height: FRAME_SIZE },
});
