import { StyleSheet, View } from 'react-native';
import { Pressable } from '../../buttons/Pressable';
import { Announcement } from '../../notices/Announcement';
import { Text } from '../../text/Text';
import { CARD_RADIUS } from '../measures';

interface VerdictBarProps {
  /** The question is the one on screen. */
  readonly isActive: boolean;
  readonly text: string;
  readonly bgColor: string;
  readonly textColor: string;
  readonly handlePressIn: () => void;
  readonly handlePressOut: () => void;
}

/** The foot of the card. Holding it serves only the eye, so a screen reader meets a message and no button. */
export const VerdictBar = ({
  isActive,
  text,
  bgColor,
  textColor,
  handlePressIn,
  handlePressOut,
}: VerdictBarProps) => (
  <Pressable
    tabIndex={-1}
    onPressIn={handlePressIn}
    onPressOut={handlePressOut}
    // A browser would take a long touch for the wish to see its own menu.
    onLongPress={handlePressIn}
    style={styles.bar}
  >
    <View style={[styles.band, { backgroundColor: bgColor }]} />
    <View style={[styles.pill, { backgroundColor: bgColor }]}>
      {isActive ? (
        <Announcement text={text} style={[styles.text, { color: textColor }]} />
      ) : (
        <Text style={[styles.text, { color: textColor }]}>{text}</Text>
      )}
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  bar: { height: 26, alignItems: 'center' },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 13,
    borderBottomLeftRadius: CARD_RADIUS,
    borderBottomRightRadius: CARD_RADIUS,
  },
  pill: { height: 26, minWidth: 160, paddingHorizontal: 16, borderRadius: 12, justifyContent: 'center' },
  text: { fontSize: 13, lineHeight: 15, textAlign: 'center' },
});
