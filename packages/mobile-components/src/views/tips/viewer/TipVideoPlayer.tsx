import type { Design } from '@meridane/core/design/records';
import type { TipOverlay } from '@meridane/core/tips/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import type { VideoEvents } from '@meridane/platform/video';
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useLayoutEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useHasFocus } from '../../../components/state/useHasFocus';
import { VideoControls } from '../../../components/video/controls/VideoControls';
import { useFilePlayback } from '../../../components/video/file/useFilePlayback';
import { KeepAwakeVideo } from '../../../components/video/KeepAwakeVideo';
import { OverlaysAtTime } from '../../../components/video/overlays/OverlaysAtTime';
import { VideoBox } from '../../../components/video/VideoBox';
import { VideoSpinner } from '../../../components/video/VideoSpinner';
import type { OnVideoEnd } from './layoutProps';

export interface TipVideoHandle {
  /** Pauses at the start; that is not reported as an end. */
  stopVideo(): void;
}

/** Times are milliseconds of the file. */
interface TipVideoPlayerProps extends Pick<VideoEvents, 'onError' | 'onLoadStart'> {
  readonly videoUrl: string;
  readonly design: Design;
  readonly autoplay?: boolean;
  readonly overlays?: readonly TipOverlay[] | null;
  readonly startTime?: number;
  /** Reaching it stops the video. */
  readonly endTime?: number;
  /** Each new one pauses the video there. */
  readonly requestedCurrentTime?: number;
  readonly progressUpdateInterval?: number;
  readonly onEnd?: OnVideoEnd;
  readonly onReady?: () => void;
  readonly onPlay?: () => void;
  readonly onPause?: () => void;
  readonly onChange?: (time: number) => void;
  readonly ref?: Ref<TipVideoHandle>;
  readonly style?: StyleProp<ViewStyle>;
  readonly cameraStyle?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/** Most files are ready before a loader would be of use. */
const LOADER_DELAY = 1000;

/** The one file of a tip, in a square. At its end it rests on its first picture. */
export function TipVideoPlayer({
  videoUrl,
  design,
  autoplay = false,
  overlays,
  startTime = 0,
  endTime,
  requestedCurrentTime,
  progressUpdateInterval,
  onEnd,
  onReady,
  onError,
  onPlay,
  onPause,
  onChange,
  onLoadStart,
  ref,
  style,
  cameraStyle,
  children,
}: TipVideoPlayerProps) {
  const { state, send, view, controls } = useFilePlayback({ startTime, endTime, autoplay, onReady, onError });
  const { isReady, isEnded, currentTime, fileDuration } = state;

  const stopVideo = () => {
    send({ kind: 'stop' });
    onEnd?.({ stopPressed: true });
  };
  useImperativeHandle(ref, () => ({ stopVideo }));

  const rewind = useSteadyHandler(() => {
    if (endTime && endTime <= (fileDuration ?? endTime)) return stopVideo();
    send({ kind: 'stop' });
    onEnd?.({});
  });
  useLayoutEffect(() => {
    if (isEnded) rewind();
  }, [isEnded, rewind]);

  const [knownRequest, setKnownRequest] = useState(requestedCurrentTime);
  useEffect(() => {
    if (requestedCurrentTime === knownRequest) return;
    setKnownRequest(requestedCurrentTime);
    if (requestedCurrentTime !== undefined) send({ kind: 'pauseAndGoToTime', time: requestedCurrentTime });
  }, [requestedCurrentTime, knownRequest, send]);

  const hasFocus = useHasFocus();
  useEffect(() => {
    if (!hasFocus) send({ kind: 'pause' });
  }, [hasFocus, send]);

  const changed = useSteadyHandler((time: number) => onChange?.(time));
  useEffect(() => {
    if (isReady) changed(currentTime);
  }, [isReady, currentTime, changed]);

  const [isSlow, setSlow] = useState(false);
  useEffect(() => {
    if (isReady) return;
    const timer = setTimeout(() => setSlow(true), LOADER_DELAY);
    return () => clearTimeout(timer);
  }, [isReady]);

  const togglePlayPause = (isPlaying: boolean) => {
    send({ kind: 'togglePlayPause' });
    (isPlaying ? onPause : onPlay)?.();
  };
  return (
    <VideoBox address={videoUrl} ratio={1} style={[styles.box, style]}>
      <KeepAwakeVideo
        {...view}
        source={{ uri: videoUrl }}
        resizeMode="cover"
        progressUpdateInterval={progressUpdateInterval ?? view.progressUpdateInterval}
        onLoadStart={onLoadStart}
        style={cameraStyle}
      />
      {isReady && <OverlaysAtTime overlays={overlays} time={currentTime} />}
      <VideoControls
        {...controls}
        design={design}
        showScreenControls={false}
        onPlayPauseToggle={togglePlayPause}
      />
      <VideoSpinner isVisible={!isReady && isSlow} />
      {children}
    </VideoBox>
  );
}

const styles = StyleSheet.create({ box: { backgroundColor: '#232323' } });
