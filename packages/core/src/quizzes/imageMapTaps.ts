import { getImageMapGoodChoices, scaleZone, selectDenormalizedPoints } from './imageMap';
import type { ChoiceRecord, ChoiceValue, QuestionRecord } from './records';

export interface WrongTap {
  readonly clickX: number;
  readonly clickY: number;
  /** The wrong zone that was hit; none for a tap outside all zones. */
  readonly choice?: ChoiceRecord;
}

/** What the learner has done on the picture so far. */
export interface Taps {
  readonly successPoints: readonly ChoiceRecord[];
  readonly errorPoints: readonly WrongTap[];
}

export type TapResult =
  | { readonly kind: 'found'; readonly zone: ChoiceRecord }
  | { readonly kind: 'wrong'; readonly tap: WrongTap }
  | { readonly kind: 'ignored' };

export const NO_TAPS: Taps = { successPoints: [], errorPoints: [] };

/** Stands for a wrong tap in an answer, which must not be empty. */
const MISS: ChoiceRecord = { value: 9999 };

const TOLERANCE = 5;

/** The reach is half the width on both axes: the ends of a tall zone are not part of it. */
function isHit({ position }: ChoiceRecord, x: number, y: number): boolean {
  if (!position) return false;
  const { left, top, width, height } = position;
  const distance = Math.hypot(x - left - width / 2, y - top - height / 2);
  const isInside = x >= left && x <= left + width && y >= top && y <= top + height;
  return isInside && distance < width / 2 + TOLERANCE;
}

export const isRecorded = ({ good, value }: ChoiceRecord, { successPoints, errorPoints }: Taps): boolean =>
  good
    ? successPoints.some((zone) => zone.value === value)
    : errorPoints.some(({ choice }) => choice && choice.value === value);

/** What a tap comes to; it and the zones are in points of the drawn square. Where zones overlap, a good one wins. */
export function calculatePressedAnswer(
  zones: readonly ChoiceRecord[],
  taps: Taps,
  clickX: number,
  clickY: number,
): TapResult {
  const hit = zones.filter((zone) => isHit(zone, clickX, clickY));
  if (hit.length === 0) return { kind: 'wrong', tap: { clickX, clickY } };
  const candidates = hit.filter((zone) => !isRecorded(zone, taps));
  if (candidates.length === 0) return { kind: 'ignored' };
  const zone = candidates.find(({ good }) => good);
  return zone ? { kind: 'found', zone } : { kind: 'wrong', tap: { clickX, clickY, choice: candidates[0] } };
}

/** What the choice of a zone by its name comes to: it counts as touched in its middle. */
export function calculateNamedAnswer(zone: ChoiceRecord): TapResult {
  if (!zone.position) return { kind: 'ignored' };
  if (zone.good) return { kind: 'found', zone };
  const { left, top, width, height } = zone.position;
  return { kind: 'wrong', tap: { clickX: left + width / 2, clickY: top + height / 2, choice: zone } };
}

export const getAllowedAttempts = (question: QuestionRecord): number => question.allowedAttempt || 1;

/** What is handed in once every good zone is found or the attempts are used up; nothing until then. */
export function getImageMapAnswer(
  question: QuestionRecord,
  { successPoints, errorPoints }: Taps,
): readonly ChoiceRecord[] | undefined {
  if (successPoints.length + errorPoints.length === 0) return undefined;
  const goesOn =
    errorPoints.length < getAllowedAttempts(question) &&
    successPoints.length < getImageMapGoodChoices(question).length;
  if (goesOn) return undefined;
  return successPoints.length > 0 ? successPoints : errorPoints.map(() => MISS);
}

/**
 * What a recorded answer still tells of its taps, on a square of side 1: the zones that were found, not where the misses
 * lay. Nothing without an answer.
 */
export function tapsOfAnswer(
  question: QuestionRecord,
  answer: readonly { readonly value?: ChoiceValue | null }[],
): Taps | undefined {
  if (answer.length === 0) return undefined;
  const found = getImageMapGoodChoices(question).filter((zone) =>
    answer.some(({ value }) => value === zone.value),
  );
  return { ...NO_TAPS, successPoints: selectDenormalizedPoints(found, 1, 1) };
}

/** The taps with one more. Once the question has ended, and for a zone that is known, they stay the same object. */
export function withTap(question: QuestionRecord, taps: Taps, added: Taps): Taps {
  const zone = added.successPoints[0] ?? added.errorPoints[0]?.choice;
  if (getImageMapAnswer(question, taps) || (zone && isRecorded(zone, taps))) return taps;
  return {
    successPoints: [...taps.successPoints, ...added.successPoints],
    errorPoints: [...taps.errorPoints, ...added.errorPoints],
  };
}

/** The same taps on a square that is so many times as large. */
export const scaleTaps = ({ successPoints, errorPoints }: Taps, factor: number): Taps => ({
  successPoints: successPoints.map((zone) => scaleZone(zone, factor)),
  errorPoints: errorPoints.map(({ clickX, clickY, choice }) => ({
    clickX: clickX * factor,
    clickY: clickY * factor,
    choice: choice && scaleZone(choice, factor),
  })),
});
