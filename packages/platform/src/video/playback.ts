import type { VideoPlayer } from 'expo-video';
import { isInBackground, onAppStateChange } from '../appState';
import { onHeadphonesGone } from '../headphones';
import type { VideoEvents, VideoHandle, VideoSettings } from './types';

export interface Playback extends VideoHandle {
  set(settings: VideoSettings): void;
  /** Stops listening; releasing the player is left to its maker. */
  close(): void;
}

/** How far from its target a seek may land, in seconds. */
const SEEK_TOLERANCE = 0.25;
/** After so many seconds a player that has not got to its target is believed where it is. */
const LONGEST_SEEK = 3;
/** So near its end, in seconds, nothing of a film is left to play. */
const LAST_MOMENT = 0.025;
/** A player also rests for a moment when it seeks or runs out of data; in milliseconds. */
const LONGEST_REST = 600;

/** The address that a player's error quotes may hold the user's token. */
const withoutQuery = (message: string): string => message.replace(/\?[^\s"']+/g, '');

/** Turns what a player tells, which differs by platform, into our events. `start` makes it play. */
export function followPlayer(player: VideoPlayer, start: () => void, events: () => VideoEvents): Playback {
  let settings: VideoSettings | undefined;
  let isLoaded = false;
  let isAtEnd = false;
  let lastSeek: { readonly target: number; readonly at: number } | undefined;
  let restCheck: ReturnType<typeof setTimeout> | undefined;

  const shouldPlay = () => isLoaded && !isAtEnd && settings?.paused === false;

  function watchForRest(): void {
    clearTimeout(restCheck);
    if (!shouldPlay()) return;
    restCheck = setTimeout(() => {
      if (shouldPlay() && !player.playing && player.status === 'readyToPlay') events().onInterrupted?.();
    }, LONGEST_REST);
  }

  function end(): void {
    isAtEnd = true;
    events().onEnd?.();
  }

  /** From there a browser would start the film anew. */
  const standsAtEnd = () =>
    player.duration > 0 &&
    player.duration - player.currentTime < LAST_MOMENT &&
    !isFromBeforeSeek(player.duration);

  function obey(): void {
    if (!settings || !isLoaded) return;
    if (shouldPlay() && standsAtEnd()) end();
    if (shouldPlay() && isInBackground()) {
      player.pause();
      events().onInterrupted?.();
      return;
    }
    if (shouldPlay()) start();
    else player.pause();
    // A browser's player goes on reporting while it is paused.
    player.timeUpdateEventInterval = shouldPlay() ? settings.progressUpdateInterval / 1000 : 0;
    watchForRest();
  }

  /** Reports that were on their way at a seek tell of a place that playing can't have reached from its target. */
  function isFromBeforeSeek(position: number): boolean {
    if (!lastSeek) return false;
    const elapsed = (performance.now() - lastSeek.at) / 1000;
    const beyond = position - lastSeek.target;
    return elapsed < LONGEST_SEEK && (beyond < -SEEK_TOLERANCE || beyond > elapsed + SEEK_TOLERANCE);
  }

  const listeners = [
    player.addListener('statusChange', ({ status, error }) => {
      if (status === 'error') events().onError?.(new Error(withoutQuery(error?.message ?? 'Player error')));
      else if (status === 'loading' && isLoaded) events().onBuffer?.();
      else if (status === 'readyToPlay' && !isLoaded) {
        isLoaded = true;
        events().onLoad?.({ duration: player.duration });
        obey();
      }
    }),
    player.addListener('timeUpdate', ({ currentTime }) => {
      if (!shouldPlay() || player.status === 'loading' || isFromBeforeSeek(currentTime)) return;
      events().onProgress?.({ currentTime });
    }),
    player.addListener('playToEnd', () => (isFromBeforeSeek(player.duration) ? obey() : end())),
    player.addListener('playingChange', watchForRest),
    { remove: onHeadphonesGone(() => player.pause()) },
    // As the app is left, the phone pauses what plays, but not what still waits for data.
    { remove: onAppStateChange(() => isInBackground() && obey()) },
  ];

  return {
    set(next) {
      settings = next;
      player.muted = next.muted;
      obey();
    },
    seek(seconds) {
      if (!isLoaded) return;
      const target = player.duration > 0 ? Math.min(seconds, player.duration) : seconds;
      lastSeek = { target, at: performance.now() };
      player.currentTime = target;
      if (!isAtEnd) return;
      isAtEnd = false;
      obey();
    },
    close() {
      clearTimeout(restCheck);
      for (const listener of listeners) listener.remove();
      player.timeUpdateEventInterval = 0;
      player.pause();
    },
  };
}
