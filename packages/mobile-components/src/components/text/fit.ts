import type { TextStyle } from 'react-native';

/** A phone breaks a word that is wider than its place. */
export const FIT: TextStyle = {};
