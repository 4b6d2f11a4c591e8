import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import type { VideoEvents, VideoHandle } from '@meridane/platform/video';
import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { TRIMMER } from '../constants';
import {
  beforeLoading,
  endOf,
  type FileEvent,
  hasEnded,
  nextFilePlayback,
  type PlayedRange,
} from './filePlayback';

interface FilePlaybackOptions extends PlayedRange {
  readonly autoplay: boolean;
  /** Once, also when the file is loaded anew after an error. */
  readonly onReady?: () => void;
  readonly onError?: (error: Error) => void;
}

/** Plays one file: its state, and the properties for a `KeepAwakeVideo` and the `VideoControls` over it. */
export function useFilePlayback({ startTime, endTime, autoplay, onReady, onError }: FilePlaybackOptions) {
  const range = { startTime, endTime };
  const [state, setState] = useState(() => beforeLoading(startTime, autoplay));
  const send = useSteadyHandler((event: FileEvent) =>
    setState((last) => nextFilePlayback(last, event, range)),
  );
  const { isReady, isLoaded, seek } = state;

  const [knownStart, setKnownStart] = useState(startTime);
  if (knownStart !== startTime) {
    setKnownStart(startTime);
    setState(nextFilePlayback(state, { kind: 'stop' }, range));
  }

  const ref = useRef<VideoHandle>(null);
  useLayoutEffect(() => {
    if (!seek || !isLoaded) return;
    ref.current?.seek(seek.time / 1000);
    send({ kind: 'sought', seek });
  }, [seek, isLoaded, send]);

  const ready = useSteadyHandler(() => onReady?.());
  useEffect(() => {
    if (isReady) ready();
  }, [isReady, ready]);

  const fail = useSteadyHandler((error: Error) => onError?.(error));
  const events = useMemo(
    (): VideoEvents => ({
      onLoad: ({ duration }) => send({ kind: 'loaded', duration: 1000 * duration }),
      onProgress: ({ currentTime }) => send({ kind: 'progressed', time: 1000 * currentTime }),
      onBuffer: () => send({ kind: 'buffering' }),
      onEnd: () => send({ kind: 'ended' }),
      onInterrupted: () => send({ kind: 'pause' }),
      onError(error) {
        send({ kind: 'failed' });
        fail(error);
      },
    }),
    [send, fail],
  );

  const maxTime = Math.max(0, (endOf(state, range) ?? 0) - startTime);
  return {
    state,
    send,
    view: {
      ...events,
      ref,
      paused: !(state.isPlaying && isLoaded),
      muted: state.isMuted,
      progressUpdateInterval: TRIMMER.TIME_PER_TICK,
    },
    // They count from the start of the range.
    controls: {
      isVisible: isReady,
      mountAnimDelay: 375,
      isPlaying: state.isPlaying && isReady,
      isMute: state.isMuted,
      isEnded: hasEnded(state, range),
      isBuffering: state.isBuffering,
      maxTime,
      currentTime: Math.min(state.currentTime - startTime, maxTime || Number.POSITIVE_INFINITY),
      onPlayPauseToggle: () => send({ kind: 'togglePlayPause' }),
      onMuteUnmuteToggle: () => send({ kind: 'toggleMute' }),
      onMoveBackwardPress: () => send({ kind: 'moveBackward' }),
      onMoveForwardPress: () => send({ kind: 'moveForward' }),
      onReplayPress: () => send({ kind: 'replay' }),
      onProgressBarChange: (time: number) => send({ kind: 'goToTime', time: startTime + time }),
    },
  };
}
