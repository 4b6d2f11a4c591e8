/*
 * Checks how a tap becomes a result, how results add up to taps, and when those taps become an
 * answer. The zones below share one set of overlapping squares plus a tall one, so that a single
 * coordinate decides which rule applies. Expected results are written as a kind and a zone's
 * value, with "undefined" for a miss outside every reach.
 */
import { expect, it } from 'vitest';
import {
  calculateNamedAnswer,
  calculatePressedAnswer,
  getImageMapAnswer,
  NO_TAPS,
  type Taps,
  withTap,
} from './imageMapTaps';

const zone = (value: number, good: boolean, left: number, width: number, height = width) => ({
  value,
  good,
  position: { left, top: 0, width, height },
});
/**
 * Its value of 0 also shows that a known zone is recognised by comparing values, not by whether
 * the value is truthy.
 */
const wrong = zone(0, false, 0, 100);
const alsoWrong = zone(1, false, 0, 100);
const good = zone(2, true, 40, 100);
/**
 * Its middle is at 220, 60 and its reach is 40 / 2 + 5 = 25, so a tap at 220, 10 lies inside the
 * rectangle but 50 away and misses.
 */
const tall = zone(3, true, 200, 40, 120);
const zones = [wrong, alsoWrong, good, tall];
const miss = { clickX: 0, clickY: 0 };

it.each<[string, number, number, Partial<Taps>, string]>([
  ['a good zone over wrong ones', 70, 50, {}, 'found 2'],
  ['two wrong zones', 20, 50, {}, 'wrong 0'],
  ['two wrong zones, one known', 20, 50, { errorPoints: [{ ...miss, choice: wrong }] }, 'wrong 1'],
  ['a found zone', 120, 50, { successPoints: [good] }, 'ignored'],
  ['the corner of a zone', 138, 98, {}, 'wrong undefined'],
  ['the middle of a tall zone', 220, 60, {}, 'found 3'],
  ['the end of a tall zone', 220, 10, {}, 'wrong undefined'],
  ['the place just beside a zone', 242, 60, {}, 'wrong undefined'],
])('a tap on %s', (_, x, y, taps, expected) => {
  const result = calculatePressedAnswer(zones, { ...NO_TAPS, ...taps }, x, y);
  const value = result.kind === 'found' ? result.zone.value : 'tap' in result && result.tap.choice?.value;
  expect(result.kind === 'ignored' ? result.kind : `${result.kind} ${value}`).toBe(expected);
});

it('a zone chosen by its name is meant, whatever lies over it', () => {
  // It lies exactly where the good zone does, and a tap at 90, 50 would find the good one.
  const covered = zone(4, false, 40, 100);
  expect(calculateNamedAnswer(covered)).toEqual({
    kind: 'wrong',
    tap: { clickX: 90, clickY: 50, choice: covered },
  });
  expect(calculateNamedAnswer(good)).toEqual({ kind: 'found', zone: good });
});

it.each<[string, number | undefined, Partial<Taps>, number[] | undefined]>([
  ['before any tap', undefined, {}, undefined],
  ['with attempts and zones left', 2, { successPoints: [tall], errorPoints: [miss] }, undefined],
  ['with all zones found', 2, { successPoints: [tall, good], errorPoints: [miss] }, [3, 2]],
  ['after one miss where no number is given', undefined, { errorPoints: [miss] }, [9999]],
  ['with some zones found and no attempt left', 1, { successPoints: [tall], errorPoints: [miss] }, [3]],
  ['with nothing found', 2, { errorPoints: [miss, miss] }, [9999, 9999]],
])('the answer %s', (_, allowedAttempt, taps, values) => {
  // Two of the zones are good, so two successes end the question whatever attempts are left.
  // Without a number of attempts, one miss ends it.
  const answer = getImageMapAnswer({ choices: zones, allowedAttempt }, { ...NO_TAPS, ...taps });
  expect(answer?.map(({ value }) => value)).toEqual(values);
});

it('no tap counts after the end, and none twice', () => {
  const question = { choices: zones };
  const found = { ...NO_TAPS, successPoints: [good] };
  const ended = { ...NO_TAPS, errorPoints: [miss] };
  expect(withTap(question, found, ended)).toEqual({ successPoints: [good], errorPoints: [miss] });
  // The same object is expected, not just an equal one: the single allowed attempt is already used
  // up.
  expect(withTap(question, ended, found)).toBe(ended);
  expect(withTap(question, found, found)).toBe(found);
});
