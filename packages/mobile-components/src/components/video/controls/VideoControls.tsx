import type { Design } from '@meridane/core/design/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { memo } from 'react';
import { Animated, View as PlainView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { View } from '../../animation/animatable';
import { useOpacityAnimation } from '../../animation/toggle';
import { Pressable } from '../../buttons/Pressable';
import { allowNextTouch } from '../../buttons/usePress';
import { LAYERS } from '../../design/layers';
import { VideoSpinner } from '../VideoSpinner';
import { VideoCenterControls, VideoSoundControl } from './buttons';
import { useShownButtons } from './useShownButtons';
import { VideoProgressBar } from './VideoProgressBar';

/** All are shown unless false. */
export interface ShownControls {
  readonly showSoundControls?: boolean;
  /** The jumps back and forward. */
  readonly showTimeMoveControls?: boolean;
  /** The button for the full screen. */
  readonly showScreenControls?: boolean;
  readonly showProgressBarControls?: boolean;
}

interface VideoControlsProps extends ShownControls {
  readonly design: Design;
  readonly isVisible?: boolean;
  readonly mountAnimDelay?: number;
  readonly isPlaying?: boolean;
  readonly isBuffering?: boolean;
  readonly isMute?: boolean;
  readonly isFullscreen?: boolean;
  readonly isEnded?: boolean;
  /** In milliseconds. */
  readonly maxTime?: number;
  readonly currentTime?: number;
  readonly containerStyle?: StyleProp<ViewStyle>;
  /** How much of the video's edges stays free of controls. */
  readonly edges?: EdgeInsets;
  readonly showReplayControls?: boolean;
  readonly onMuteUnmuteToggle?: (isMute: boolean) => void;
  readonly onPlayPauseToggle?: (isPlaying: boolean) => void;
  readonly onFullscreenToggle?: (isFullscreen: boolean) => void;
  readonly onMoveBackwardPress?: () => void;
  readonly onMoveForwardPress?: () => void;
  readonly onReplayPress?: () => void;
  readonly onProgressBarChange?: (time: number) => void;
}

/** Too faint for the eye, but not for a phone's screen reader, which passes over what is fully transparent. */
const HIDDEN_OPACITY = 0.011;

/** The buttons and the bar over a video. It holds no player: it shows what it is given, and reports presses. */
export const VideoControls = memo(function VideoControls({
  design,
  isVisible = true,
  mountAnimDelay = 125,
  isPlaying = false,
  isBuffering = false,
  isMute = false,
  isFullscreen = false,
  isEnded = false,
  maxTime = 0,
  currentTime = 0,
  containerStyle,
  edges,
  showReplayControls = true,
  showSoundControls = true,
  showProgressBarControls = true,
  showScreenControls = true,
  showTimeMoveControls = true,
  ...on
}: VideoControlsProps) {
  const { showControls, toggleControls, resetControlsTimeout } = useShownButtons(isPlaying);
  const isShown = showControls || isEnded;
  const isWaiting = isBuffering && isPlaying;
  const fade = useOpacityAnimation({
    trigger: isShown,
    from: HIDDEN_OPACITY,
    to: 1,
    inAnimationParams: { duration: 230 },
    outAnimationParams: { duration: 180 },
  });

  // Steady, so that the passing of time draws nothing but the bar again.
  const onEveryActions = useSteadyHandler(resetControlsTimeout);
  const tap = () => {
    toggleControls();
    allowNextTouch();
  };
  const toggleMute = useAfter(onEveryActions, () => on.onMuteUnmuteToggle?.(isMute));
  const togglePlay = useAfter(onEveryActions, () => on.onPlayPauseToggle?.(isPlaying));
  const toggleFullscreen = useAfter(onEveryActions, () => on.onFullscreenToggle?.(isFullscreen));
  const moveBackward = useAfter(onEveryActions, on.onMoveBackwardPress);
  const moveForward = useAfter(onEveryActions, on.onMoveForwardPress);
  const replay = useAfter(onEveryActions, on.onReplayPress);
  const seek = useAfter(onEveryActions, on.onProgressBarChange);

  return (
    <View
      mounted={isVisible}
      delay={mountAnimDelay}
      duration={475}
      unmountDuration={275}
      style={[StyleSheet.absoluteFill, containerStyle]}
    >
      {/* Hidden buttons stay for screen readers and keyboards; fingers meet this area, which then lies over them. */}
      <Pressable
        testID="video.tapArea"
        accessible={false}
        tabIndex={-1}
        onPress={tap}
        style={[StyleSheet.absoluteFill, !isShown && styles.inFront]}
      />
      <Animated.View testID="video.buttons" onFocus={onEveryActions} style={[styles.buttons, fade]}>
        <PlainView style={[styles.area, edges]}>
          {showSoundControls && <VideoSoundControl isMute={isMute} onPress={toggleMute} />}
          <VideoCenterControls
            {...{ isPlaying, isWaiting, showTimeMoveControls, togglePlay, moveBackward, moveForward, replay }}
            offersReplay={isEnded && showReplayControls}
          />
          {(showScreenControls || showProgressBarControls) && (
            <VideoProgressBar
              {...{ currentTime, maxTime, isFullscreen, showScreenControls, showProgressBarControls }}
              {...{ onEveryActions, seek, toggleFullscreen }}
              color={design.mainColor}
            />
          )}
        </PlainView>
      </Animated.View>
      <VideoSpinner isVisible={isWaiting} />
    </View>
  );
});

function useAfter<A extends readonly unknown[]>(
  first: () => void,
  action: ((...args: A) => void) | undefined,
) {
  return useSteadyHandler((...args: A) => {
    first();
    action?.(...args);
  });
}

const styles = StyleSheet.create({
  inFront: { zIndex: LAYERS.raised },
  buttons: {
    ...StyleSheet.absoluteFill,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
    pointerEvents: 'box-none',
  },
  area: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
});
