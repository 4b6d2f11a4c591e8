// The library's player extends a global that only this module makes, and it doesn't ask for it.
import 'expo-modules-core';
import { createVideoPlayer, type VideoPlayer } from 'expo-video';

export const createPlayer = (uri: string): VideoPlayer => createVideoPlayer({ uri });

/** The library leaves it unhandled when a start is refused or overtaken by a pause. */
export function startPlayer(_player: VideoPlayer, view: unknown): void {
  if (view instanceof HTMLVideoElement) view.play().catch(() => undefined);
}

/** An element that has left the page goes on downloading for as long as it has an address. */
export function releasePlayer(_player: VideoPlayer, view: unknown): void {
  if (!(view instanceof HTMLVideoElement)) return;
  view.removeAttribute('src');
  view.load();
}
