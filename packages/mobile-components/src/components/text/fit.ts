import type { TextStyle } from 'react-native';

/** A phone breaks a word that is wider than its place. */
export const FIT: TextStyle = {};

/** A phone makes a line as high as its script needs. */
export const ONE_LINE: TextStyle = {};
