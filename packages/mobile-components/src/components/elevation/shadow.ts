import type { PhoneShadow } from './elevation';

/** A phone draws the shadow from its own fields. */
export const drawn = (shadow: PhoneShadow): PhoneShadow => shadow;
