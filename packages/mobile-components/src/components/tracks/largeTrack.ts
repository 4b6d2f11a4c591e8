import { StyleSheet } from 'react-native';

/** The width of a large track card, unless its owner gives another. */
export const SIZE = 180;

export const largeTrackStyles = StyleSheet.create({
  picture: { width: '100%', height: 132, borderRadius: 4 },
});
