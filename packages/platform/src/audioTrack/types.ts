/** One long sound, as the lock screen shows it. */
export interface AudioTrack {
  readonly url: string;
  readonly title: string;
  readonly artist?: string;
  /** The address of a picture. */
  readonly artwork?: string;
}

/** What is asked for on the lock screen, a headset or in a car. Positions are in seconds. */
export interface RemoteEvents {
  readonly 'remote-play': undefined;
  readonly 'remote-pause': undefined;
  readonly 'remote-seek': { readonly position: number };
  readonly 'remote-jump-forward': undefined;
  readonly 'remote-jump-backward': undefined;
}
