import { alpha } from '@meridane/core/design/colors';
import type { PhoneShadow } from './elevation';

/** A browser doesn't know the phones' fields: what they look like there is added in its own terms. */
export function drawn(shadow: PhoneShadow): PhoneShadow & { readonly boxShadow: string } {
  return { ...shadow, boxShadow: boxShadow(shadow) };
}

function boxShadow(shadow: PhoneShadow): string {
  if ('elevation' in shadow) {
    const { elevation } = shadow;
    if (elevation === 0) return 'none';
    return `0 ${elevation / 2}px ${1.2 * elevation}px ${alpha('#000000', 0.24)}`;
  }
  const { shadowOpacity, shadowOffset, shadowRadius, shadowColor } = shadow;
  if (shadowOpacity === 0) return 'none';
  return `0 ${shadowOffset.height}px ${shadowRadius}px ${alpha(shadowColor, shadowOpacity)}`;
}
