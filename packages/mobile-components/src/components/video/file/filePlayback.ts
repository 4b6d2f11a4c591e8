import { JUMP } from '../controls/jump';

/** The playing of one file. Times are milliseconds of the file. */
export interface FilePlayback {
  /** It plays, or will as soon as it is loaded. */
  readonly isPlaying: boolean;
  readonly isMuted: boolean;
  /** It has been loaded once; that outlasts an error. */
  readonly isReady: boolean;
  /** The present view has loaded it. */
  readonly isLoaded: boolean;
  readonly isEnded: boolean;
  readonly isBuffering: boolean;
  readonly currentTime: number;
  readonly fileDuration?: number;
  /** Where the view is still to go. Until it has, what it reports is out of date. */
  readonly seek?: { readonly time: number };
}

/** The stretch of the file that is played; to its end unless given. */
export interface PlayedRange {
  readonly startTime: number;
  readonly endTime?: number;
}

export type FileEvent =
  | { readonly kind: 'loaded'; readonly duration: number }
  | { readonly kind: 'progressed' | 'goToTime' | 'pauseAndGoToTime'; readonly time: number }
  | { readonly kind: 'sought'; readonly seek: FilePlayback['seek'] }
  | { readonly kind: 'buffering' | 'ended' | 'failed' }
  | { readonly kind: 'pause' | 'togglePlayPause' | 'stop' | 'replay' }
  | { readonly kind: 'moveForward' | 'moveBackward' | 'toggleMute' };

/** Reports come in steps: one that is this near the end counts as there. */
const END_MARGIN = 25;

export const beforeLoading = (startTime: number, autoplay: boolean): FilePlayback => ({
  isPlaying: autoplay,
  isMuted: false,
  isReady: false,
  isLoaded: false,
  isEnded: false,
  isBuffering: false,
  currentTime: startTime,
});

/** Unknown before the file is loaded, and for a stream. */
export const endOf = ({ fileDuration }: FilePlayback, { endTime }: PlayedRange): number | undefined =>
  endTime || fileDuration;

/** An end may also be moved to before the position. */
export const hasEnded = (state: FilePlayback, { endTime }: PlayedRange): boolean =>
  state.isEnded || (!!endTime && state.currentTime >= endTime);

export function nextFilePlayback(state: FilePlayback, event: FileEvent, range: PlayedRange): FilePlayback {
  const { startTime } = range;
  const end = endOf(state, range);

  const goToTime = (position: number): FilePlayback => {
    const time = Math.max(startTime, end && position >= end ? end - 1 : position);
    return { ...state, currentTime: time, isEnded: false, seek: { time } };
  };
  const finish = (): FilePlayback => ({
    ...state,
    isEnded: true,
    isPlaying: false,
    isBuffering: false,
    currentTime: end ?? state.currentTime,
  });

  switch (event.kind) {
    case 'loaded': {
      const isKnown = Number.isFinite(event.duration) && event.duration > 0;
      const fileDuration = state.fileDuration ?? (isKnown ? event.duration : undefined);
      // What is loaded after a failure goes on where that was.
      const from = state.isReady && !state.isEnded ? state.currentTime : startTime;
      const inPlace = from > 0 ? goToTime(from) : { ...state, currentTime: 0, isEnded: false };
      return {
        ...(state.seek ? state : inPlace),
        fileDuration,
        isReady: true,
        isLoaded: true,
        isBuffering: false,
      };
    }
    case 'progressed':
      if (state.seek || !state.isPlaying) return state;
      if (end && event.time + END_MARGIN >= end) return finish();
      return { ...state, isBuffering: false, currentTime: Math.max(startTime, event.time) };
    case 'ended':
      return state.seek ? state : finish();
    case 'sought':
      return state.seek === event.seek ? { ...state, seek: undefined } : state;
    case 'buffering':
      return { ...state, isBuffering: true };
    case 'failed':
      return { ...state, isLoaded: false, isBuffering: state.isReady };
    case 'goToTime':
      return goToTime(event.time);
    case 'pauseAndGoToTime':
      return { ...goToTime(event.time), isPlaying: false };
    case 'moveForward':
      return end ? goToTime(state.currentTime + JUMP) : state;
    case 'moveBackward':
      return goToTime(state.currentTime - JUMP);
    case 'pause':
      return state.isPlaying ? { ...state, isPlaying: false } : state;
    case 'togglePlayPause':
      return { ...state, isPlaying: !state.isPlaying && !hasEnded(state, range) };
    case 'stop':
    case 'replay':
      return { ...goToTime(startTime), isPlaying: event.kind === 'replay' };
    case 'toggleMute':
      return { ...state, isMuted: !state.isMuted };
  }
}
