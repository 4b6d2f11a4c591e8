import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatTime } from '../../audio/formatTime';
import { SeekSlider } from '../../audio/SeekSlider';
import { useTranslation } from '../../i18n/useTranslation';
import { EnterFullScreenIcon, LeaveFullScreenIcon } from '../../icons/playerIcons';
import { useMeasuredWidth } from '../../layout/useMeasuredWidth';
import { Text } from '../../text/Text';
import { TRIMMER } from '../constants';
import { VideoButton } from './buttons';

interface VideoProgressBarProps {
  readonly currentTime: number;
  readonly maxTime: number;
  readonly color: string;
  readonly isFullscreen: boolean;
  readonly showProgressBarControls: boolean;
  readonly showScreenControls: boolean;
  readonly onEveryActions: () => void;
  readonly seek: (time: number) => void;
  readonly toggleFullscreen: () => void;
}

const SIDE = 16;
const TOUCH_AREA = { width: 65, height: 65 };
/** A finger anywhere along the track moves the marker, not the pages around the video. */
const TRACK_AREA_HEIGHT = 44;
/** From the video's lower edge. */
const TRACK_LEVEL = 42;

export const VideoProgressBar = memo(function VideoProgressBar({
  currentTime,
  maxTime,
  color,
  isFullscreen,
  showProgressBarControls,
  showScreenControls,
  onEveryActions,
  seek,
  toggleFullscreen,
}: VideoProgressBarProps) {
  const t = useTranslation();
  const [width, measure] = useMeasuredWidth();
  const [dragged, setDragged] = useState<number>();
  const drag = (time: number) => {
    onEveryActions();
    setDragged(time);
  };
  const release = (time: number) => {
    setDragged(undefined);
    seek(time);
  };
  return (
    <View onLayout={measure} style={styles.strip}>
      {showProgressBarControls && width > 0 && maxTime > 0 && (
        <SeekSlider
          time={currentTime}
          max={maxTime}
          step={TRIMMER.TIME_PER_TICK}
          length={width - 2 * SIDE}
          height={TRACK_AREA_HEIGHT}
          pressOnTrack
          touchArea={TOUCH_AREA}
          color={color}
          markerSize={12}
          pressedMarkerSize={20}
          onStart={onEveryActions}
          onChange={drag}
          onFinish={release}
          style={styles.slider}
        />
      )}
      {showProgressBarControls && (
        <Text testID="video.time" style={styles.time}>
          {`${formatTime(dragged ?? currentTime)} / `}
          <Text style={styles.total}>{formatTime(maxTime)}</Text>
        </Text>
      )}
      {showScreenControls && (
        <VideoButton
          Icon={isFullscreen ? LeaveFullScreenIcon : EnterFullScreenIcon}
          name={t('global-user:lesson.chapter.button.fullscreen')}
          onPress={toggleFullscreen}
          btnStyle={styles.screen}
          iconStyle={styles.screenIcon}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  strip: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 80, pointerEvents: 'box-none' },
  slider: { position: 'absolute', left: SIDE, bottom: TRACK_LEVEL - TRACK_AREA_HEIGHT / 2 },
  time: { position: 'absolute', left: SIDE, bottom: 13, fontSize: 12, color: 'white', pointerEvents: 'none' },
  total: { color: 'lightgrey' },
  screen: { position: 'absolute', right: 8, bottom: 4, width: 32, height: 32 },
  screenIcon: { width: 16, height: 16 },
});
