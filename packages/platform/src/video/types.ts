import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Times are in seconds. */
export interface VideoEvents {
  readonly onLoadStart?: (event: { readonly isNetwork: boolean }) => void;
  /** Once for each source. */
  readonly onLoad?: (event: { readonly duration: number }) => void;
  /** Only while it plays, and never from before the last seek. */
  readonly onProgress?: (event: { readonly currentTime: number }) => void;
  /** It waits for data. */
  readonly onBuffer?: () => void;
  readonly onEnd?: () => void;
  /** Something else has paused it, or would not let it start: a call, the app's leaving the screen, a browser. */
  readonly onInterrupted?: () => void;
  /** The error quotes no query of an address. */
  readonly onError?: (error: Error) => void;
}

export interface VideoHandle {
  /** Does nothing before `onLoad`. */
  seek(seconds: number): void;
}

export interface VideoProps extends VideoEvents {
  /** A web address, a file's address or a file's path. */
  readonly source: { readonly uri: string };
  readonly paused?: boolean;
  readonly muted?: boolean;
  readonly resizeMode?: 'contain' | 'cover';
  /** In milliseconds. */
  readonly progressUpdateInterval?: number;
  readonly style?: StyleProp<ViewStyle>;
  readonly ref?: Ref<VideoHandle>;
}

export interface VideoSettings {
  readonly paused: boolean;
  readonly muted: boolean;
  readonly progressUpdateInterval: number;
}
