import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { AudioTrack } from './types';

let player: AudioPlayer | undefined;

/** Makes a track ready to be played, also while the phone is locked; there is one at a time. */
export async function loadTrack({ url, title, artist, artwork }: AudioTrack): Promise<void> {
  await setAudioModeAsync({
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    interruptionMode: 'doNotMix',
  });
  // Only now: another track may have been loaded meanwhile.
  unloadTrack();
  player = createAudioPlayer({ uri: url });
  const metadata = { title, artist, artworkUrl: artwork };
  player.setActiveForLockScreen(true, metadata, { showSeekForward: true, showSeekBackward: true });
}

/** Stops the sound and takes it off the lock screen. */
export function unloadTrack(): void {
  player?.clearLockScreenControls();
  player?.remove();
  player = undefined;
}

export const play = (): void => player?.play();
export const pause = (): void => player?.pause();

/** All in seconds. */
export const seekTo = async (position: number): Promise<void> => player?.seekTo(position);
export const getPosition = async (): Promise<number> => player?.currentTime ?? 0;
export const getDuration = async (): Promise<number> => player?.duration ?? 0;
