/*
 * Draws two small pieces for the onsite views: a line made of an icon and a text, and a bar with
 * one centred button. Both take their colours from the design hook, so callers pass content and
 * layout but no brand colour.
 */
import Calendar from 'lucide-react-native/icons/calendar';
import Hash from 'lucide-react-native/icons/hash';
import MapPin from 'lucide-react-native/icons/map-pin';
import Users from 'lucide-react-native/icons/users';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import type { IconComponent } from '../../../components/icons/iconProps';
import { lineIcon } from '../../../components/icons/lineIcon';
import { Text } from '../../../components/text/Text';

/**
 * The icons are wrapped once, at module level. Wrapping them during a render would give React a
 * new component type each time and remount the icon.
 */
export const PlaceIcon = lineIcon(MapPin);
export const DateIcon = lineIcon(Calendar);
export const PeopleIcon = lineIcon(Users);
export const CodeIcon = lineIcon(Hash);

interface FactProps {
  readonly Icon: IconComponent;
  readonly text: string;
  readonly style?: StyleProp<ViewStyle>;
  /**
   * Applied after the base text style, so it wins: the place heading raises the size from 13 to 15
   * this way.
   */
  readonly textStyle?: StyleProp<TextStyle>;
}

/** An icon and one line. */
export function Fact({ Icon, text, style, textStyle }: FactProps) {
  const { mainColor } = useDesign();
  return (
    <View style={[styles.fact, style]}>
      <Icon fill={mainColor} style={styles.icon} />
      <Text numberOfLines={1} style={[styles.text, textStyle]}>
        {text}
      </Text>
    </View>
  );
}

export function EnrolBar() {
  const { mainColor, mainColorText } = useDesign();
  return (
    <View style={styles.bar}>
      <ActionButton
        text="Je m'inscris"
        bgColor={mainColor}
        textColor={mainColorText}
        btnStyle={styles.button}
      />
    </View>
  );
}

/**
 * The text may shrink beside its fixed 16-point icon. Without flexShrink a long text would run out
 * of the row instead of being cut to one line.
 */
const styles = StyleSheet.create({
  fact: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  icon: { width: 16, height: 16 },
  text: { flexShrink: 1, fontSize: 13, color: TEXT_COLOR },
  bar: { height: 60, alignItems: 'center', justifyContent: 'center' },
  button: { minWidth: 200 },
});
