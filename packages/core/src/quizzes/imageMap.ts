import { memo } from '../common/memo';
import { validChoices } from './question';
import type { ChoiceRecord, QuestionRecord, ZonePosition } from './records';

/** Zones are stored on a square of this side, whatever the picture's proportions. */
const SQUARE = 3000;

interface Zone {
  readonly position?: ZonePosition;
}

export const getImageMapGoodChoices = (
  question: QuestionRecord | null | undefined,
): readonly ChoiceRecord[] => validChoices(question);

/** Left and width are measured against the picture's width, top and height against its height. */
function convert<Z extends Zone>(
  zone: Z,
  height: number,
  width: number,
  length: (value: number, pictureSide: number) => number,
): Z {
  if (!zone.position) return zone;
  const position = {
    ...zone.position,
    left: length(zone.position.left, width),
    top: length(zone.position.top, height),
    width: length(zone.position.width, width),
    height: length(zone.position.height, height),
  };
  return { ...zone, position };
}

/** From pixels of a picture of this size to the stored square. */
export const selectNormalizedPoint = <Z extends Zone>(zone: Z, height: number, width: number): Z =>
  convert(zone, height, width, (value, side) => (value * SQUARE) / side);

export const selectNormalizedPoints = <Z extends Zone>(
  zones: readonly Z[],
  height: number,
  width: number,
): readonly Z[] => zones.map((zone) => selectNormalizedPoint(zone, height, width));

/** From the stored square to pixels of a picture of this size. */
export const selectDenormalizedPoints = memo(
  <Z extends ChoiceRecord>(
    zones: readonly Z[],
    height: number,
    width: number,
    goodOnly?: boolean,
  ): readonly Z[] =>
    zones
      .filter(({ good }) => good || !goodOnly)
      .map((zone) => convert(zone, height, width, (value, side) => (value / SQUARE) * side)),
);

export const scaleZone = <Z extends Zone>(zone: Z, factor: number): Z =>
  convert(zone, factor, factor, (value) => value * factor);
