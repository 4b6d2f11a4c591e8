import { expect, test } from 'vitest';
import {
  beforeLoading,
  type FileEvent,
  type FilePlayback,
  nextFilePlayback,
  type PlayedRange,
} from './filePlayback';

type Step = FileEvent | 'served';

const LOADED: Step = { kind: 'loaded', duration: 30_000 };
const at = (time: number): Step => ({ kind: 'progressed', time });
const WHOLE = { startTime: 0 };
const TRIMMED = { startTime: 5000, endTime: 12_000 };

const play = (range: PlayedRange, steps: readonly Step[], from = beforeLoading(range.startTime, true)) =>
  steps.reduce(
    (state, step) =>
      nextFilePlayback(state, step === 'served' ? { kind: 'sought', seek: state.seek } : step, range),
    from,
  );

test.each<[string, PlayedRange, Step[], Partial<FilePlayback>]>([
  ['a trimmed clip starts at its start', TRIMMED, [LOADED], { seek: { time: 5000 }, currentTime: 5000 }],
  [
    'after a failure it goes on where it was',
    TRIMMED,
    [LOADED, 'served', at(9000), { kind: 'failed' }, LOADED],
    { seek: { time: 9000 }, isPlaying: true, isBuffering: false },
  ],
  [
    'it ends 25 ms early',
    WHOLE,
    [LOADED, at(29_975)],
    { isEnded: true, isPlaying: false, currentTime: 30_000 },
  ],
  ['and no earlier', WHOLE, [LOADED, at(29_974)], { isEnded: false }],
  [
    'a jump stays before the end',
    WHOLE,
    [LOADED, at(25_000), { kind: 'moveForward' }],
    { seek: { time: 29_999 } },
  ],
  [
    'and after the start',
    TRIMMED,
    [LOADED, 'served', at(9000), { kind: 'moveBackward' }],
    { seek: { time: 5000 } },
  ],
  ['no jump before the length is known', WHOLE, [{ kind: 'moveForward' }], { currentTime: 0 }],
  [
    'play is refused at the end of the range',
    TRIMMED,
    [LOADED, 'served', at(12_100), { kind: 'togglePlayPause' }],
    { isPlaying: false, currentTime: 12_000 },
  ],
  [
    'old reports do not end a replay',
    WHOLE,
    [LOADED, at(29_990), { kind: 'replay' }, at(29_995), { kind: 'ended' }],
    { isPlaying: true, isEnded: false, currentTime: 0 },
  ],
  ['a stop before the load calls off the autoplay', WHOLE, [{ kind: 'stop' }, LOADED], { isPlaying: false }],
])('%s', (_, range, steps, expected) => {
  expect(play(range, steps)).toMatchObject(expected);
});

test('seconds that are added at the end can be reached', () => {
  const loaded = play(TRIMMED, [LOADED, 'served']);
  const longer = { ...TRIMMED, endTime: 20_000 };
  expect(play(longer, [{ kind: 'goToTime', time: 18_000 }], loaded).currentTime).toBe(18_000);
});
