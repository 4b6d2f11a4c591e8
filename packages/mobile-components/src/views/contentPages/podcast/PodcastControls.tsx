import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useOpacityAnimation } from '../../../components/animation/toggle';
import { formatTime } from '../../../components/audio/formatTime';
import { SeekSlider } from '../../../components/audio/SeekSlider';
import { PulseIconButton } from '../../../components/buttons/PulseIconButton';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { BackTenIcon, ForwardTenIcon, PauseIcon, PlayIcon } from '../../../components/icons/playerIcons';
import { useMeasuredWidth } from '../../../components/layout/useMeasuredWidth';
import { ThreeBounce } from '../../../components/progress/ThreeBounce';
import { Text } from '../../../components/text/Text';

interface PodcastControlsProps {
  readonly sliderColor: string;
  /** In seconds, as all times here. */
  readonly maxTime: number;
  readonly currentTime: number;
  readonly isLoading: boolean;
  readonly isPlaying: boolean;
  readonly onPlayPauseToggle: () => void;
  readonly onMoveBackwardPress: () => void;
  readonly onMoveForwardPress: () => void;
  /** The slider has been let go. */
  readonly onProgressBarChange: (time: number) => void;
}

const INK = '#22232D';
const SLIDER_HEIGHT = 24;
const TOUCH_AREA = { width: 65, height: 65 };

export function PodcastControls(props: PodcastControlsProps) {
  const { sliderColor, maxTime, currentTime, isLoading, isPlaying } = props;
  const t = useTranslation();
  const [width, measure] = useMeasuredWidth();
  const [draggedMs, setDraggedMs] = useState<number>();
  const covering = useOpacityAnimation({
    trigger: isLoading,
    from: 0,
    to: 0.9,
    inAnimationParams: { duration: 325, delay: 375 },
    outAnimationParams: { duration: 15 },
  });
  const button = { bgColor: INK, iconColor: INK, disabled: isLoading };
  const jump = { ...button, btnStyle: styles.jump, iconStyle: styles.jumpIcon };

  return (
    <View onLayout={measure} style={styles.controls}>
      <View style={styles.times}>
        <Text style={[styles.time, styles.elapsed]}>{formatTime(draggedMs ?? currentTime * 1000)}</Text>
        <Text style={styles.time}>{formatTime(maxTime * 1000)}</Text>
      </View>
      {width > 0 ? (
        <SeekSlider
          time={currentTime * 1000}
          max={maxTime * 1000}
          step={200}
          length={width}
          height={SLIDER_HEIGHT}
          touchArea={TOUCH_AREA}
          disabled={isLoading}
          color={sliderColor}
          markerSize={12}
          pressedMarkerSize={20}
          onChange={setDraggedMs}
          onFinish={(time) => {
            setDraggedMs(undefined);
            props.onProgressBarChange(time / 1000);
          }}
        />
      ) : (
        <View style={styles.bar} />
      )}
      <View style={styles.buttons}>
        <PulseIconButton
          {...jump}
          Icon={BackTenIcon}
          accessibilityLabel={t('global-user:player.jumpBack')}
          onPress={props.onMoveBackwardPress}
        />
        <PulseIconButton
          {...button}
          Icon={isPlaying ? PauseIcon : PlayIcon}
          btnStyle={styles.toggle}
          iconStyle={isPlaying ? styles.pause : styles.play}
          accessibilityLabel={t(isPlaying ? 'global-user:live.statuses.pause' : 'global-user:player.play')}
          onPress={props.onPlayPauseToggle}
        />
        <PulseIconButton
          {...jump}
          Icon={ForwardTenIcon}
          accessibilityLabel={t('global-user:player.jumpForward')}
          onPress={props.onMoveForwardPress}
        />
      </View>
      <Animated.View aria-hidden style={[styles.cover, covering]}>
        <ThreeBounce size={60} color={INK} isPaused={!isLoading} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Time runs to the right in every language.
  controls: { width: '100%', direction: 'ltr' },
  times: { minHeight: 45, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  time: { fontSize: 13, color: '#6D7278', fontVariant: ['tabular-nums'] },
  elapsed: { fontWeight: 'bold' },
  bar: { height: 2, marginVertical: (SLIDER_HEIGHT - 2) / 2, backgroundColor: '#D6D6D6' },
  buttons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 16 },
  jump: { width: 56, height: 56 },
  jumpIcon: { width: 30, height: 30 },
  toggle: { width: 80, height: 80 },
  pause: { width: 40, height: 40 },
  play: { width: 58, height: 58, marginLeft: 10 },
  cover: {
    ...StyleSheet.absoluteFill,
    // The slider's marker stands out at its ends.
    marginHorizontal: -10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
    pointerEvents: 'none',
  },
});
