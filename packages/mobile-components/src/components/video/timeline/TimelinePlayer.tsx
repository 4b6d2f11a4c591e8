import type { Design } from '@meridane/core/design/records';
import { getLocalFileUrlFromName } from '@meridane/core/offline/filePaths';
import { getAssetUrl } from '@meridane/core/tips/film/assets';
import { isTimelinePausedPart } from '@meridane/core/tips/film/timeline';
import type { TipAsset, TipTimelinePart } from '@meridane/core/tips/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useOpacityAnimation } from '../../animation/toggle';
import { useHasFocus } from '../../state/useHasFocus';
import { useIsSettled } from '../../state/useIsSettled';
import { type ShownControls, VideoControls } from '../controls/VideoControls';
import { VideoControlsBar } from '../controls/VideoControlsBar';
import { OverlaysAtTime } from '../overlays/OverlaysAtTime';
import { VideoBox } from '../VideoBox';
import { VideoSpinner } from '../VideoSpinner';
import { TimelinePartVideoSwitch } from './TimelinePartPlayer';
import type { Timeline } from './timelinePlayback';
import { type TimelineOwner, useTimelinePlayback } from './useTimelinePlayback';

export interface TimelinePlayerProps extends Omit<ShownControls, 'showScreenControls'>, TimelineOwner {
  readonly design: Design;
  /** Of the video's box. */
  readonly containerStyle?: StyleProp<ViewStyle>;
  /** Drawn over the video, under its controls. */
  readonly children?: ReactNode;
  readonly hideVideoControls?: boolean;
  /** The bar below the video. */
  readonly hideVideoControlsBar?: boolean;
}

interface OwnProps {
  readonly timeline: Timeline;
  readonly ratio: number;
  /** Of the column that holds the box and the bar. */
  readonly style?: StyleProp<ViewStyle>;
}

/** What the part player needs to know of a part. The folder of a local file changes with each update of the app. */
function stretchOf(part: TipTimelinePart, asset: TipAsset) {
  const url = getAssetUrl(asset) ?? '';
  const isPausedVideo = isTimelinePausedPart(part);
  return {
    videoUrl: url.startsWith('http') ? url : getLocalFileUrlFromName(url),
    isPausedVideo,
    startTime: part.startPos ?? 0,
    endTime: (isPausedVideo ? part.startPos + part.duration : part.endPos) || asset.duration,
  };
}

/** Plays parts as one video, for as long as its screen is in view. */
export function TimelinePlayer({
  timeline,
  ratio,
  design,
  requestedTime,
  onChange,
  onEnd,
  style,
  containerStyle,
  children,
  hideVideoControls = false,
  hideVideoControlsBar = false,
  ...shownControls
}: TimelinePlayerProps & OwnProps) {
  const { state, send } = useTimelinePlayback(timeline, { requestedTime, onChange, onEnd });
  const { time, cue, isPlaying, isMuted, isEnded } = state;

  const isFocused = useHasFocus();
  useEffect(() => {
    if (!isFocused) send({ kind: 'playerLost' });
  }, [isFocused, send]);
  const afterInteraction = useIsSettled(10);
  const [isReady, setReady] = useState(false);
  if (isReady && !isFocused) setReady(false);

  const partReady = useSteadyHandler(() => {
    setReady(true);
    send({ kind: 'partReady', cue });
  });
  const partFailed = useSteadyHandler(() => {
    setReady(false);
    send({ kind: 'playerLost' });
  });
  const togglePlayPause = () => send({ kind: 'togglePlayPause' });
  const toggleMute = () => send({ kind: 'toggleMute' });

  // The owner may have taken away the part that was playing.
  const part = timeline.parts[state.partIdx] ?? timeline.parts.at(-1);
  const asset = part && timeline.assetOf(part);
  if (!part || !asset) return null;
  const stretch = stretchOf(part, asset);
  return (
    <View style={[styles.column, style]}>
      <VideoBox address={stretch.videoUrl} ratio={ratio} style={containerStyle}>
        {isFocused && afterInteraction && (
          <TimelinePartVideoSwitch
            {...stretch}
            cue={cue}
            requestedTime={state.requestedTime}
            isPlaying={isPlaying}
            muted={isMuted}
            onReady={partReady}
            onChange={(position) => send({ kind: 'partProgressed', cue, position })}
            onEnd={() => send({ kind: 'partEnded', cue })}
            onInterrupted={() => send({ kind: 'pause' })}
            onError={partFailed}
          />
        )}
        {isReady && <OverlaysAtTime overlays={timeline.overlays} time={time} />}
        {children}
        {!hideVideoControls && (
          <VideoControls
            {...shownControls}
            {...{ design, isPlaying, isEnded }}
            // It plays in the box of its page only.
            showScreenControls={false}
            isMute={isMuted}
            maxTime={timeline.total}
            currentTime={time}
            onProgressBarChange={(position) => send({ kind: 'goToTime', position })}
            onPlayPauseToggle={togglePlayPause}
            onMuteUnmuteToggle={toggleMute}
            onMoveForwardPress={() => send({ kind: 'moveForward' })}
            onMoveBackwardPress={() => send({ kind: 'moveBackward' })}
            onReplayPress={() => send({ kind: 'replay' })}
          />
        )}
        <Mask isLifted={isReady} />
        <VideoSpinner isVisible={isFocused && !isReady} />
      </VideoBox>
      {!hideVideoControlsBar && (
        <VideoControlsBar
          isPlaying={isPlaying}
          isMute={isMuted}
          onPlayPausePress={togglePlayPause}
          onStopPress={() => send({ kind: 'stop' })}
          onMuteTooglePress={toggleMute}
        />
      )}
    </View>
  );
}

/** Hides the first picture of the file until the player has gone to that of the part. */
function Mask({ isLifted }: { readonly isLifted: boolean }) {
  const fade = useOpacityAnimation({
    trigger: isLifted,
    from: 1,
    to: 0,
    outAnimationParams: { duration: 0 },
  });
  return <Animated.View style={[styles.mask, fade]} />;
}

const styles = StyleSheet.create({
  column: { width: '100%' },
  mask: { ...StyleSheet.absoluteFill, backgroundColor: 'black', pointerEvents: 'none' },
});
