import { isTimelinePausedPart } from '@meridane/core/tips/film/timeline';
import type { TipAsset, TipOverlay, TipTimelinePart } from '@meridane/core/tips/records';
import { JUMP } from '../controls/jump';

/** A video of parts, whatever record it comes from. Positions are milliseconds from its start. */
export interface Timeline {
  readonly parts: readonly TipTimelinePart[];
  readonly total: number;
  readonly overlays: readonly TipOverlay[] | null;
  readonly assetOf: (part: TipTimelinePart) => TipAsset | null;
  readonly indexAt: (position: number) => number | null;
  readonly timeBefore: (position: number) => number | null;
  readonly assetPositionAt: (position: number) => number | null;
}

export interface TimelinePlayback {
  readonly time: number;
  readonly partIdx: number;
  /** Where the part begins. */
  readonly partOffset: number;
  /** Where in the part to go, counted from its start in its file; forgotten once the part player is there. */
  readonly requestedTime?: number;
  /** Counts seeks and changes of part. Each moves the part player, and makes its earlier reports void. */
  readonly cue: number;
  readonly isPlaying: boolean;
  readonly isMuted: boolean;
  readonly isEnded: boolean;
}

export type TimelineEvent =
  | { readonly kind: 'partReady' | 'partEnded'; readonly cue: number }
  | { readonly kind: 'partProgressed'; readonly cue: number; readonly position: number }
  | { readonly kind: 'goToTime'; readonly position: number }
  | { readonly kind: 'playerLost' | 'pause' | 'togglePlayPause' | 'stop' | 'replay' }
  | { readonly kind: 'moveForward' | 'moveBackward' | 'toggleMute' };

function getTimelineStateAtPos(timeline: Timeline, time: number) {
  const partIdx = timeline.indexAt(time) ?? 0;
  const partOffset = timeline.timeBefore(time) ?? 0;
  const part = timeline.parts[partIdx];
  const requestedTime =
    part && !isTimelinePausedPart(part)
      ? (timeline.assetPositionAt(time) ?? 0) - part.startPos
      : time - partOffset;
  return { time, partIdx, partOffset, requestedTime, isEnded: false };
}

export const timelineAt = (timeline: Timeline, position = 0): TimelinePlayback => ({
  ...getTimelineStateAtPos(timeline, position),
  cue: 0,
  isPlaying: false,
  isMuted: false,
});

export function nextTimelinePlayback(
  state: TimelinePlayback,
  event: TimelineEvent,
  timeline: Timeline,
): TimelinePlayback {
  if ('cue' in event && (event.cue !== state.cue || state.isEnded)) return state;
  const cue = state.cue + 1;

  const finish = (): TimelinePlayback => ({
    ...state,
    time: timeline.total,
    isEnded: true,
    isPlaying: false,
  });
  const goToTime = (position: number): TimelinePlayback =>
    position >= timeline.total
      ? finish()
      : { ...state, ...getTimelineStateAtPos(timeline, Math.max(0, position)), cue };

  switch (event.kind) {
    case 'partReady':
      return { ...state, requestedTime: undefined };
    case 'partProgressed':
      return { ...state, time: state.partOffset + event.position };
    case 'partEnded': {
      // A part without length would hold its picture for as long as its whole file lasts.
      const partIdx = timeline.parts.findIndex(({ duration }, at) => at > state.partIdx && duration !== 0);
      if (partIdx < 0) return finish();
      const partOffset = state.partOffset + (timeline.parts[state.partIdx]?.duration ?? 0);
      return {
        ...state,
        time: partOffset,
        partIdx,
        partOffset,
        requestedTime: undefined,
        cue,
      };
    }
    case 'goToTime':
      return goToTime(event.position);
    case 'moveForward':
      return goToTime(state.time + JUMP);
    case 'moveBackward':
      return goToTime(state.time - JUMP);
    case 'playerLost':
      // The next one takes up where it stood.
      return { ...state, requestedTime: state.requestedTime ?? state.time - state.partOffset };
    case 'pause':
      return { ...state, isPlaying: false };
    case 'togglePlayPause':
      return { ...(state.isEnded ? goToTime(0) : state), isPlaying: !state.isPlaying };
    case 'stop':
    case 'replay':
      return { ...goToTime(0), isPlaying: event.kind === 'replay' };
    case 'toggleMute':
      return { ...state, isMuted: !state.isMuted };
  }
}
