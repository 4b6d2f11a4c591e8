/** What a slider can be set to. */
export interface Scale {
  readonly min: number;
  readonly max: number;
  /** 0 allows every value. */
  readonly step: number;
  /** Of the track, between the places of `min` and `max`. */
  readonly length: number;
  /** The least difference between the values of two thumbs. */
  readonly minGap: number;
}

/** How far from the track's start a value stands. */
export function placeOf(value: number, { min, max, length }: Scale): number {
  'worklet';
  const share = (value - min) / (max - min);
  return Number.isFinite(share) ? Math.min(1, Math.max(0, share)) * length : 0;
}

export function valueAt(place: number, { min, max, length }: Scale): number {
  'worklet';
  return length > 0 ? min + (place / length) * (max - min) : min;
}

/** The value next to the wanted one that a thumb may take: on a step or at the end, and clear of the other thumb. */
export function allowedValue(wanted: number, thumb: number, values: readonly number[], scale: Scale): number {
  'worklet';
  const { min, max, step, minGap } = scale;
  const stepped = step > 0 && wanted < max ? min + Math.round((wanted - min) / step) * step : wanted;
  const lowest = (values[thumb - 1] ?? Number.NEGATIVE_INFINITY) + minGap;
  const highest = (values[thumb + 1] ?? Number.POSITIVE_INFINITY) - minGap;
  const value = Math.max(min, Math.min(max, Math.max(lowest, Math.min(highest, stepped))));
  // Three steps of 0.2 are 0.6, not 0.6000000000000001.
  return Number(value.toPrecision(12));
}

/** The thumb that a touch means; their touch areas may overlap. */
export function nearestThumb(place: number, values: readonly number[], scale: Scale): number {
  'worklet';
  const [first = 0, second] = values;
  if (second === undefined) return 0;
  // Of two thumbs at the same end, only one can leave it.
  if (first >= scale.max) return 0;
  if (second <= scale.min) return 1;
  return place > (placeOf(first, scale) + placeOf(second, scale)) / 2 ? 1 : 0;
}
