/*
 * Puts together the player for a single file. `useFilePlayback` holds the playback and splits it
 * in three: `view` drives the video, `controls` the buttons, and `state` decides on overlays and
 * spinner. All of it sits inside `VideoBox`, because the video reports a final failure through
 * that box's context, and the box then replaces everything in it with the offer to retry.
 */
import type { TipOverlay } from '@meridane/core/tips/records';
import type { VideoProps } from '@meridane/platform/video';
import { type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDesign } from '../design/useDesign';
import { DEFAULT_VIDEO_RATIO } from './constants';
import { type ShownControls, VideoControls } from './controls/VideoControls';
import { clearEdges } from './file/clearEdges';
import { useFilePlayback } from './file/useFilePlayback';
import { useVideoFullScreen } from './file/useVideoFullScreen';
import { KeepAwakeVideo } from './KeepAwakeVideo';
import { OverlaysAtTime } from './overlays/OverlaysAtTime';
import { VideoBox } from './VideoBox';
import { VideoSpinner } from './VideoSpinner';

export interface VideoPlayerProps
  extends ShownControls,
    Pick<VideoProps, 'source' | 'resizeMode' | 'onLoadStart' | 'onError'> {
  /** From here to `endTime`, in milliseconds of the file. Another start pauses the player there. */
  readonly startTime?: number;
  readonly endTime?: number;
  readonly autoplay?: boolean;
  /** Width to height. */
  readonly videoRatio?: number | null;
  /** Their times are those of the file. */
  readonly overlays?: readonly TipOverlay[] | null;
  /**
   * Wins over the playback's own wish to show the controls.
   */
  readonly hideVideoControls?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly cameraStyle?: StyleProp<ViewStyle>;
  readonly onLoad?: () => void;
}

/** Plays one file, or a stretch of it. Give it another key with another source. */
export function VideoPlayer({
  source,
  startTime = 0,
  endTime,
  autoplay = false,
  videoRatio,
  resizeMode,
  overlays,
  hideVideoControls = false,
  style,
  cameraStyle,
  onLoad,
  onError,
  onLoadStart,
  ...shownControls
}: VideoPlayerProps) {
  const design = useDesign();
  // `||` rather than `??`, so that a ratio of 0 also gets the default.
  const ratio = videoRatio || DEFAULT_VIDEO_RATIO;
  // Has to come before `useFilePlayback`, whose error handler uses both values.
  const { isFullscreen, toggleFullScreen } = useVideoFullScreen(ratio);
  const { state, view, controls } = useFilePlayback({
    startTime,
    endTime,
    autoplay,
    onReady: onLoad,
    onError(error) {
      // The only way out of the full screen goes with the controls.
      if (isFullscreen) toggleFullScreen();
      onError?.(error);
    },
  });
  // Worked out on each render because it calls hooks, which must not depend on a condition. The
  // result is used only in full screen.
  const edges = clearEdges(ratio, useWindowDimensions(), useSafeAreaInsets());
  const { isReady, currentTime } = state;
  // Later children lie over earlier ones: overlays over the video, then the controls, then the
  // spinner. Overlays wait for `isReady`, the same flag that ends the spinner. `isVisible` must
  // stay after the spread of `controls`, or the value in there would undo `hideVideoControls`.
  return (
    <VideoBox address={source.uri} ratio={ratio} style={[styles.box, style]}>
      <KeepAwakeVideo {...view} {...{ source, resizeMode, onLoadStart }} style={cameraStyle} />
      {isReady && <OverlaysAtTime overlays={overlays} time={currentTime} />}
      <VideoControls
        {...controls}
        {...shownControls}
        isVisible={controls.isVisible && !hideVideoControls}
        design={design}
        isFullscreen={isFullscreen}
        edges={isFullscreen ? edges : undefined}
        onFullscreenToggle={toggleFullScreen}
      />
      <VideoSpinner isVisible={!isReady} />
    </VideoBox>
  );
}

const styles = StyleSheet.create({ box: { maxWidth: '100%', maxHeight: '100%' } });
