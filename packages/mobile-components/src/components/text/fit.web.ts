import type { TextStyle } from 'react-native';

/** A browser would widen a centred text to its longest word, over its neighbours. */
export const FIT: TextStyle = { maxWidth: '100%' };
