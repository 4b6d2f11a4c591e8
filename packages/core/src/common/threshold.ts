const ROUNDING = 1e-9;

/** Whether a value is at least the threshold, rounding errors aside: 100 × 0.55 is a little more than 55. */
export const reaches = (value: number, threshold: number): boolean => value >= threshold - ROUNDING;
