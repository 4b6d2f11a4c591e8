import { BehaviorSubject, defer, EMPTY, map, type Observable, of, Subject, switchMap, takeUntil } from 'rxjs';
import { loadSound, type Sound } from '../sound';
import type { AudioTrack, TrackEvents } from './types';

const loaded = new BehaviorSubject<Sound | undefined>(undefined);
const unloads = new Subject<void>();

/** Emits once the track can be played, also while the phone is locked. There is one track at a time. */
export const loadTrack = ({ url, ...label }: AudioTrack): Observable<void> =>
  defer(() => {
    unloadTrack();
    return loadSound(url, label).pipe(
      takeUntil(unloads),
      map((sound) => loaded.next(sound)),
    );
  });

/** Stops the sound, or its loading, and takes it off the lock screen. */
export function unloadTrack(): void {
  unloads.next();
  loaded.value?.release();
  loaded.next(undefined);
}

/** What happens to the track, whichever it is at the time. */
export const trackEvents: { readonly [E in keyof TrackEvents]: Observable<TrackEvents[E]> } = {
  'playback-state': loaded.pipe(switchMap((sound) => sound?.states ?? of(null))),
  'playback-moved': loaded.pipe(switchMap((sound) => sound?.moves ?? EMPTY)),
  'playback-error': loaded.pipe(switchMap((sound) => sound?.failures ?? EMPTY)),
  'playback-queue-ended': loaded.pipe(
    switchMap((sound) => sound?.ends ?? EMPTY),
    map(() => undefined),
  ),
};

export const play = (): void => loaded.value?.play();
export const pause = (): void => loaded.value?.pause();

/** All in seconds. */
export const seekTo = async (position: number): Promise<void> => loaded.value?.seekTo(position);
export const getPosition = (): number => loaded.value?.getPosition() ?? 0;
export const getDuration = (): number => loaded.value?.getDuration() ?? 0;
