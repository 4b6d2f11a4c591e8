import { clipPositionOf, placeIn } from '@meridane/core/tips/film/timeline';
import { expect, test } from 'vitest';
import {
  nextTimelinePlayback,
  type Timeline,
  type TimelineEvent,
  type TimelinePlayback,
  timelineAt,
} from './timelinePlayback';

const parts = [
  { cid: 'a', assetId: 'one', startPos: 0, endPos: 5000, duration: 5000 },
  { cid: 'still', assetId: 'one', startPos: 2500, endPos: 2500, duration: 3000 },
  { cid: 'c', assetId: 'two', startPos: 4000, endPos: 10_000, duration: 6000 },
];
const timeline: Timeline = {
  parts,
  total: 14_000,
  overlays: null,
  assetOf: () => null,
  indexAt: (position) => placeIn(parts, position)?.index ?? null,
  timeBefore: (position) => placeIn(parts, position)?.start ?? null,
  assetPositionAt(position) {
    const place = placeIn(parts, position);
    return place && clipPositionOf(place);
  },
};

const to = (position: number): TimelineEvent => ({ kind: 'goToTime', position });
const PLAY: TimelineEvent = { kind: 'togglePlayPause' };
const BACK: TimelineEvent = { kind: 'moveBackward' };

test.each<[string, TimelineEvent[], Partial<TimelinePlayback>]>([
  ['a seek into a still part', [to(6200)], { partIdx: 1, partOffset: 5000, requestedTime: 1200 }],
  ['a seek into another file', [to(11_000)], { partIdx: 2, partOffset: 8000, requestedTime: 3000 }],
  ['a served request is forgotten', [to(1000), { kind: 'partReady', cue: 1 }], { requestedTime: undefined }],
  ['a second seek to the same place moves the player again', [BACK, BACK], { cue: 2, requestedTime: 0 }],
  [
    'the next part starts at its start',
    [to(1000), { kind: 'partEnded', cue: 1 }],
    { partIdx: 1, requestedTime: undefined },
  ],
  ['an end from before a seek skips nothing', [to(6000), { kind: 'partEnded', cue: 0 }], { partIdx: 1 }],
  ['a seek to the end ends it', [PLAY, to(14_000)], { isEnded: true, isPlaying: false }],
  [
    'stop lands in the first part',
    [PLAY, to(11_000), { kind: 'stop' }],
    { partIdx: 0, time: 0, isPlaying: false },
  ],
  ['play after the end starts over', [to(14_000), PLAY], { time: 0, isPlaying: true, isEnded: false }],
  [
    'jumps count from where playing has got to',
    [{ kind: 'partProgressed', cue: 0, position: 3000 }, { kind: 'moveForward' }],
    { time: 13_000 },
  ],
])('%s', (_, events, expected) => {
  const after = events.reduce(
    (state, event) => nextTimelinePlayback(state, event, timeline),
    timelineAt(timeline),
  );
  expect(after).toMatchObject(expected);
});

test('parts without length are passed over, also at the end', () => {
  const empty = { cid: 'empty', assetId: 'one', startPos: 0, endPos: 0, duration: 0 };
  const cut = { ...timeline, parts: [parts[0], empty, parts[1], empty] };
  const second = nextTimelinePlayback(timelineAt(cut), { kind: 'partEnded', cue: 0 }, cut);
  expect(second).toMatchObject({ partIdx: 2, time: 5000 });
  expect(nextTimelinePlayback(second, { kind: 'partEnded', cue: 1 }, cut).isEnded).toBe(true);
});
