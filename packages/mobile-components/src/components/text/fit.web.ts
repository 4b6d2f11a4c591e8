import { StyleSheet } from 'react-native';

/** A browser would cut a single line at the height of Latin letters, through the marks of Arabic ones. */
const oneLine = { minWidth: 0, overflowX: 'clip', overflowY: 'visible' } as const;

export const { FIT, ONE_LINE } = StyleSheet.create({
  /** A browser would widen a centred text to its longest word, over its neighbours. */
  FIT: { maxWidth: '100%' },
  ONE_LINE: oneLine,
});
