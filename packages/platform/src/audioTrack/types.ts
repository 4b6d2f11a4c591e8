import type { SoundLabel, SoundState } from '../sound/types';

/** One long sound. */
export interface AudioTrack extends SoundLabel {
  readonly url: string;
}

export interface TrackEvents {
  /** Tells the present state first; null while there is no track. */
  readonly 'playback-state': SoundState | null;
  /** Where the track has been moved to while it rests, in seconds. */
  readonly 'playback-moved': number;
  readonly 'playback-error': Error;
  /** The track stands paused at its start again. */
  readonly 'playback-queue-ended': undefined;
}

/** What is asked for on the lock screen, a headset or in a car. Positions are in seconds. */
export interface RemoteEvents {
  readonly 'remote-play': undefined;
  readonly 'remote-pause': undefined;
  readonly 'remote-seek': { readonly position: number };
  readonly 'remote-jump-forward': undefined;
  readonly 'remote-jump-backward': undefined;
}
