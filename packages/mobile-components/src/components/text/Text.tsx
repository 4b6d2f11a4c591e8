import { Platform, Text as PlatformText, StyleSheet, type TextProps } from 'react-native';

/**
 * Every text of the app. It keeps its size whatever the phone's font setting, which layouts of fixed height need, and
 * names its font: some phones cut off the last letters of texts in the system's own.
 */
export function Text({ style, ...props }: TextProps) {
  return <PlatformText allowFontScaling={false} {...props} style={[styles.font, style]} />;
}

const styles = StyleSheet.create({
  font: {
    fontFamily: Platform.select({
      ios: 'Helvetica',
      android: 'lucida grande',
      default: 'Helvetica, Arial, sans-serif',
    }),
  },
});
