import { createVideoPlayer, type VideoPlayer } from 'expo-video';

export function createPlayer(uri: string): VideoPlayer {
  const player = createVideoPlayer({ uri });
  // Whether the screen stays on is for the app to say.
  player.keepScreenOnWhilePlaying = false;
  return player;
}

/** `view` is what the library's view holds in a browser. */
export const startPlayer = (player: VideoPlayer, _view: unknown): void => player.play();

export const releasePlayer = (player: VideoPlayer, _view: unknown): void => player.release();
