/** The nearest multiple of the step; half a step goes up. */
export const roundInteger = (value: number, step: number): number => Math.round(value / step) * step;
