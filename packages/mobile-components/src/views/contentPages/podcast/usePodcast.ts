import { loadCopyFirst } from '@meridane/core/offline/copyFirst';
import { getDuration, getPosition, pause, play, seekTo, unloadTrack } from '@meridane/platform/audioTrack';
import { reportException } from '@meridane/platform/crashReporting';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useRef, useState } from 'react';
import { map, throwError } from 'rxjs';
import { useMediaInUse } from '../../../components/audio/useMediaInUse';
import { usePolledPosition } from '../../../components/audio/usePolledPosition';
import { useAppDispatch } from '../../../components/state/hooks';
import { initTrackPlayer, usePlaybackState, useTrackPlayerEvent } from './trackPlayer';

export interface Podcast {
  readonly title: string | null;
  readonly audioUrl: string | null;
  /** In seconds; the player's own counts where this is 0. */
  readonly audioDuration: number;
  readonly coverImageUrl: string | null;
  readonly autoplay?: boolean;
}

type Setup =
  | { readonly kind: 'loading' | 'failed' | 'retrying' }
  | { readonly kind: 'ready'; readonly address: string; readonly duration: number };

const JUMP = 10;

/**
 * Holds the track player for one podcast. The lock screen drives the player itself, so all that is shown follows the
 * player and not the page's own buttons. Times are in seconds.
 */
export function usePodcast({ title, audioUrl, audioDuration, coverImageUrl, autoplay }: Podcast) {
  const dispatch = useAppDispatch();
  const [setup, setSetup] = useState<Setup>({ kind: 'loading' });
  const brokeOff = useRef<string[]>([]);
  const state = usePlaybackState();
  const isPlaying = !!state?.isPlaying;
  const [currentTime, setCurrentTime] = usePolledPosition(getPosition, isPlaying);
  useMediaInUse(isPlaying);

  const fail = (error: unknown) => {
    reportException(error);
    setSetup({ kind: 'failed' });
  };
  const setUp = useSteadyHandler((url: string | null) => {
    const label = { artist: 'podcast', title: title ?? '', artwork: coverImageUrl ?? undefined };
    const load = (address: string) => initTrackPlayer({ ...label, url: address }).pipe(map(() => address));
    const loading = url
      ? dispatch(loadCopyFirst(url, load, brokeOff.current))
      : throwError(() => new Error('The podcast has no sound'));
    return loading.subscribe({
      next: (address) => {
        setSetup({ kind: 'ready', address, duration: getDuration() });
        setCurrentTime(0);
        if (autoplay) play();
      },
      error: fail,
    });
  });
  const isWanted = setup.kind !== 'failed';
  useEffect(() => {
    if (!isWanted) return;
    const attempt = setUp(audioUrl);
    return () => {
      attempt.unsubscribe();
      unloadTrack();
    };
  }, [audioUrl, isWanted, setUp]);

  useTrackPlayerEvent('playback-moved', setCurrentTime);
  useTrackPlayerEvent('playback-queue-ended', () => setCurrentTime(0));
  useTrackPlayerEvent('playback-error', (error) => {
    if (setup.kind === 'ready') brokeOff.current.push(setup.address);
    fail(error);
  });

  const duration = audioDuration || (setup.kind === 'ready' ? setup.duration : 0);
  const seek = (time: number) => {
    seekTo(time);
    setCurrentTime(time);
  };
  return {
    // The error stays until an attempt succeeds.
    isInError: setup.kind === 'failed' || setup.kind === 'retrying',
    isLoading: setup.kind !== 'ready' || !state || state.isBuffering,
    isPlaying,
    currentTime,
    duration,
    seek,
    toggle: isPlaying ? pause : play,
    moveBackward: () => seek(Math.max(0, getPosition() - JUMP)),
    moveForward: () => seek(Math.min(duration, getPosition() + JUMP)),
    retry: () => setSetup({ kind: 'retrying' }),
  };
}
