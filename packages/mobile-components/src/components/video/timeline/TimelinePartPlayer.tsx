import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import type { VideoEvents, VideoHandle } from '@meridane/platform/video';
import { memo, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { TRIMMER } from '../constants';
import { KeepAwakeVideo, useWatching } from '../KeepAwakeVideo';

/** Times are milliseconds of the file. */
export interface TimelinePartPlayerProps
  extends Pick<VideoEvents, 'onError' | 'onLoadStart' | 'onInterrupted'> {
  readonly videoUrl: string;
  /** With each new one the player goes to `requestedTime`, or else to the start of the part that it is given. */
  readonly cue: number;
  /** The picture at `startTime` is held, while a clock runs up to `endTime`. */
  readonly isPausedVideo: boolean;
  readonly startTime: number;
  readonly endTime?: number;
  /** Counted from `startTime`. */
  readonly requestedTime?: number;
  readonly isPlaying: boolean;
  readonly muted: boolean;
  readonly cameraStyle?: StyleProp<ViewStyle>;
  /** It has gone where its cue asked. */
  readonly onReady: () => void;
  /** Counted from `startTime`. */
  readonly onChange: (position: number) => void;
  /** Once for each cue. */
  readonly onEnd: () => void;
}

const INTERVAL = TRIMMER.TIME_PER_TICK;

/** Plays one part of a timeline, and those after it that are cut from the same file. */
export const TimelinePartPlayer = memo(function TimelinePartPlayer(props: TimelinePartPlayerProps) {
  const { cue, isPausedVideo, startTime, endTime, requestedTime = 0 } = props;
  const view = useRef<VideoHandle>(null);
  /** In the file; nothing once the part has ended. */
  const position = useRef<number>(undefined);
  const [isLoaded, setLoaded] = useState(false);
  const isRunning = props.isPlaying && isLoaded;

  const getLimitedTime = (time: number) => Math.max(startTime, endTime ? Math.min(time, endTime) : time);
  const changeCurrentTime = (time: number) => {
    position.current = time;
    props.onChange(getLimitedTime(time) - startTime);
  };
  const end = useSteadyHandler(() => {
    if (position.current === undefined) return;
    changeCurrentTime(endTime || position.current);
    position.current = undefined;
    props.onEnd();
  });
  const tick = useSteadyHandler((time: number) => {
    if (position.current === undefined) return;
    if (endTime && time >= endTime) end();
    else changeCurrentTime(time);
  });

  const followCue = useSteadyHandler(() => {
    const time = getLimitedTime(startTime + requestedTime);
    view.current?.seek((isPausedVideo ? startTime : time) / 1000);
    changeCurrentTime(time);
    props.onReady();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new cue is the reason to move
  useLayoutEffect(() => {
    if (isLoaded) followCue();
  }, [cue, isLoaded, followCue]);

  const isClockRunning = isPausedVideo && isRunning;
  useWatching(isClockRunning);
  useEffect(() => {
    if (!isClockRunning) return;
    const clock = setInterval(() => tick((position.current ?? 0) + INTERVAL), INTERVAL);
    return () => clearInterval(clock);
  }, [isClockRunning, tick]);

  return (
    <KeepAwakeVideo
      ref={view}
      source={{ uri: props.videoUrl }}
      resizeMode="cover"
      muted={props.muted}
      paused={isPausedVideo || !isRunning}
      progressUpdateInterval={INTERVAL}
      style={props.cameraStyle}
      onLoadStart={props.onLoadStart}
      onLoad={() => setLoaded(true)}
      onProgress={({ currentTime }) => tick(1000 * currentTime)}
      // A picture that is held may be the file's last.
      onEnd={isPausedVideo ? undefined : end}
      onInterrupted={props.onInterrupted}
      onError={(error) => {
        setLoaded(false);
        props.onError?.(error);
      }}
    />
  );
});

/** So long the last file's player is given to go. */
const SWITCH_DELAY = 75;

/** Gives each file a fresh player. */
export function TimelinePartVideoSwitch(props: TimelinePartPlayerProps) {
  const { videoUrl } = props;
  const [playedUrl, setPlayedUrl] = useState<string | null>(videoUrl);
  if (playedUrl !== null && playedUrl !== videoUrl) setPlayedUrl(null);
  useEffect(() => {
    if (playedUrl !== null) return;
    const timer = setTimeout(() => setPlayedUrl(videoUrl), SWITCH_DELAY);
    return () => clearTimeout(timer);
  }, [playedUrl, videoUrl]);
  return playedUrl === videoUrl && <TimelinePartPlayer {...props} />;
}
