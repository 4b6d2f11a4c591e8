import { Platform, StyleSheet } from 'react-native';

/** Named for every text and input: some phones cut off the last letters of texts in the system's own font. */
export const { FONT } = StyleSheet.create({
  FONT: {
    fontFamily: Platform.select({
      ios: 'Helvetica',
      android: 'lucida grande',
      default: 'Helvetica, Arial, sans-serif',
    }),
  },
});
