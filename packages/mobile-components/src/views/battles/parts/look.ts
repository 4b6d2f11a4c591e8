import { brighten } from '@meridane/core/design/mixing';

export const lighter = (color: string): string => brighten(color, 1);

/** Over the finder: the search and the lesson's battles. */
export const VEIL_COLOR = 'rgba(0, 0, 0, 0.8)';

/** Of the row under the finder. */
export const SOLO_HEIGHT = 80;
