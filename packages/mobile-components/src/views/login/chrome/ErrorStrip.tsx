import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Announcement } from '../../../components/notices/Announcement';

interface ErrorStripProps {
  readonly text: string;
  /** For rules, which take several lines. */
  readonly small?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
}

/** Says what went wrong. Its own ground keeps it legible on every edition's colours. */
export const ErrorStrip = ({ text, small = false, style, testID }: ErrorStripProps) => (
  <Announcement text={text} testID={testID} style={[styles.strip, small && styles.small, style]} />
);

const styles = StyleSheet.create({
  strip: {
    marginTop: 8,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: 'white',
    color: '#ff0000',
    fontSize: 14,
    textAlign: 'center',
  },
  small: { fontSize: 11, lineHeight: 14 },
});
