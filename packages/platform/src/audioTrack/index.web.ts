import { concatMap, type Observable } from 'rxjs';
import { loadTrack as load } from './player';
import type { AudioTrack, RemoteEvents } from './types';

export { getDuration, getPosition, pause, play, seekTo, trackEvents, unloadTrack } from './player';
export type { AudioTrack, RemoteEvents, TrackEvents } from './types';

type Listeners = { [E in keyof RemoteEvents]: Set<(data: RemoteEvents[E]) => void> };

const listeners: Listeners = {
  'remote-play': new Set(),
  'remote-pause': new Set(),
  'remote-seek': new Set(),
  'remote-jump-forward': new Set(),
  'remote-jump-backward': new Set(),
};

let startService: () => Promise<void> = async () => {};

/** The service runs when the first track is loaded, and again with each one after. */
export function registerPlaybackService(service: () => Promise<void>): void {
  startService = service;
}

export function onRemoteEvent<E extends keyof RemoteEvents>(
  event: E,
  listener: (data: RemoteEvents[E]) => void,
): void {
  listeners[event].add(listener);
}

function emit<E extends keyof RemoteEvents>(event: E, data: RemoteEvents[E]): void {
  for (const listener of listeners[event]) listener(data);
}

/** Takes the browser's media keys over from the player, which would jump past the ends. */
function listenToMediaKeys(session: MediaSession): void {
  session.setActionHandler('play', () => emit('remote-play', undefined));
  session.setActionHandler('pause', () => emit('remote-pause', undefined));
  session.setActionHandler('seekforward', () => emit('remote-jump-forward', undefined));
  session.setActionHandler('seekbackward', () => emit('remote-jump-backward', undefined));
  session.setActionHandler('seekto', ({ seekTime }) => emit('remote-seek', { position: seekTime ?? 0 }));
}

export const loadTrack = (track: AudioTrack): Observable<void> =>
  load(track).pipe(
    concatMap(async () => {
      await startService();
      if (navigator.mediaSession) listenToMediaKeys(navigator.mediaSession);
    }),
  );
