import type { TextStyle } from 'react-native';

/** A browser would widen a centred text to its longest word, over its neighbours. */
export const FIT: TextStyle = { maxWidth: '100%' };

/** A browser would cut a single line at the height of Latin letters, through the marks of Arabic ones. */
export const ONE_LINE = { minWidth: 0, overflowX: 'clip', overflowY: 'visible' } as const;
