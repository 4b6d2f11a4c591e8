import type { Observable } from 'rxjs';

export interface SoundState {
  /** Also while it waits for data in order to go on. */
  readonly isPlaying: boolean;
  readonly isBuffering: boolean;
}

/** How the lock screen shows a sound. */
export interface SoundLabel {
  readonly title: string;
  readonly artist?: string;
  /** The address of a picture. */
  readonly artwork?: string;
}

/** A loaded sound. Times are in seconds. Once it is released, it does nothing. */
export interface Sound {
  /** The present state, then each change, whoever caused it: the phone stops sounds too, for a call. */
  readonly states: Observable<SoundState>;
  /** Where it has been moved to while it rests, also from the lock screen. */
  readonly moves: Observable<number>;
  /** It has played to its end, and stands paused at its start again. */
  readonly ends: Observable<void>;
  readonly failures: Observable<Error>;
  play(): void;
  pause(): void;
  seekTo(position: number): Promise<void>;
  getPosition(): number;
  getDuration(): number;
  /** From 0 to 1. */
  setVolume(volume: number): void;
  release(): void;
}
