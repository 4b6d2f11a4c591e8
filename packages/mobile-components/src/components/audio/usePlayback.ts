import { isAppActive } from '@meridane/core/context/selectors';
import type { Sound } from '@meridane/platform/sound';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useRef, useState } from 'react';
import { useAppSelector } from '../state/hooks';
import { useMediaInUse } from './useMediaInUse';
import { usePolledPosition } from './usePolledPosition';

export interface PlaybackOptions {
  readonly autoplay?: boolean;
  /** How often the time is read, in milliseconds. */
  readonly interval?: number;
  /** The sound has failed while it was held. */
  readonly onError?: () => void;
}

/** Drives a short sound, which is silent while the app is out of sight. Times are in milliseconds. */
export function usePlayback(sound: Sound | undefined, { autoplay, interval, onError }: PlaybackOptions) {
  const isInForeground = useAppSelector(isAppActive);
  const [isPlaying, setPlaying] = useState(false);
  const [isMuted, setMuted] = useState(false);
  const wasPlaying = useRef(false);
  const readTime = () => (sound?.getPosition() ?? 0) * 1000;
  const [currentTime, setCurrentTime] = usePolledPosition(readTime, isPlaying, interval);
  useMediaInUse(isPlaying);

  const arrive = useSteadyHandler(() => autoplay && isInForeground && sound?.play());
  const fail = useSteadyHandler(() => onError?.());
  useEffect(() => {
    if (!sound) return;
    const following = sound.states.subscribe((state) => setPlaying(state.isPlaying));
    following.add(sound.ends.subscribe(() => setCurrentTime(0)));
    following.add(sound.failures.subscribe(() => fail()));
    arrive();
    return () => {
      following.unsubscribe();
      setPlaying(false);
      setMuted(false);
      setCurrentTime(0);
    };
  }, [sound, setCurrentTime, fail, arrive]);

  useEffect(() => {
    if (isInForeground) return;
    wasPlaying.current = false;
    sound?.pause();
  }, [sound, isInForeground]);

  return {
    isPlaying,
    isMuted,
    currentTime,
    duration: (sound?.getDuration() ?? 0) * 1000,
    togglePlay: () => (isPlaying ? sound?.pause() : sound?.play()),
    toggleMute: () => {
      sound?.setVolume(isMuted ? 1 : 0);
      setMuted(!isMuted);
    },
    /** The sound rests until `endSeek`. */
    seek: (time: number) => {
      if (isPlaying) {
        wasPlaying.current = true;
        sound?.pause();
      }
      setCurrentTime(time);
      sound?.seekTo(time / 1000);
    },
    endSeek: () => {
      if (wasPlaying.current) sound?.play();
      wasPlaying.current = false;
    },
  };
}
