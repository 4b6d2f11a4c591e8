import { loadCopyFirst } from '@meridane/core/offline/copyFirst';
import { reportException } from '@meridane/platform/crashReporting';
import type { Sound } from '@meridane/platform/sound';
import { useEffect, useRef, useState } from 'react';
import { map } from 'rxjs';
import { useIsTurnedAway } from '../layout/TurnedAway';
import { useAppDispatch } from '../state/hooks';
import { useHasFocus } from '../state/useHasFocus';
import { AudioPlayerView } from './AudioPlayerView';
import { createAudioFromFilePath } from './createAudioFromFilePath';

interface AudioPlayerProps {
  /** The sound's network address. */
  readonly uri: string;
  readonly isActive: boolean;
}

type Loading =
  | { readonly kind: 'untouched' | 'loading' | 'failed' }
  | { readonly kind: 'loaded'; readonly sound: Sound; readonly address: string };

const UNTOUCHED: Loading = { kind: 'untouched' };

const load = (address: string) => createAudioFromFilePath(address).pipe(map((sound) => ({ sound, address })));

/** A short sound as a pill. It is loaded at the first tap, and released when its page is left. */
export function AudioPlayer({ uri, isActive }: AudioPlayerProps) {
  const dispatch = useAppDispatch();
  const hasFocus = useHasFocus();
  const isTurnedAway = useIsTurnedAway();
  const isInView = hasFocus && isActive && !isTurnedAway;
  const [loading, setLoading] = useState(UNTOUCHED);
  const brokeOff = useRef<string[]>([]);
  if (!isInView && loading !== UNTOUCHED) setLoading(UNTOUCHED);

  const sound = loading.kind === 'loaded' ? loading.sound : undefined;
  const isWanted = loading.kind === 'loading' || loading.kind === 'loaded';
  useEffect(() => {
    if (!isWanted) return;
    let held: Sound | undefined;
    const attempt = dispatch(loadCopyFirst(uri, load, brokeOff.current)).subscribe({
      next: (loaded) => {
        held = loaded.sound;
        setLoading({ kind: 'loaded', ...loaded });
      },
      error: (error) => {
        reportException(error);
        setLoading({ kind: 'failed' });
      },
    });
    return () => {
      attempt.unsubscribe();
      held?.release();
    };
  }, [dispatch, uri, isWanted]);

  const breakOff = () => {
    if (loading.kind === 'loaded') brokeOff.current.push(loading.address);
    setLoading({ kind: 'failed' });
  };

  return (
    <AudioPlayerView
      autoplay
      audioRef={sound}
      isLoading={loading.kind === 'loading'}
      isInError={loading.kind === 'failed'}
      disableControls={!sound}
      disableContainerPress={!!sound}
      onContainerPress={() => setLoading({ kind: 'loading' })}
      onError={breakOff}
    />
  );
}
