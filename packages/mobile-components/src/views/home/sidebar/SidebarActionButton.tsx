/*
 * Draws a fixed-size pressable pill with an optional icon beside a title and an optional subtitle.
 * One colour paints both the icon and the title's bar, and another paints both texts. The press is
 * left entirely to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import type { IconComponent } from '../../../components/icons/iconProps';
import { ClampedText } from '../../../components/text/ClampedText';
import { SectionTitle } from '../../../components/text/SectionTitle';

interface SidebarActionButtonProps {
  readonly title: string;
  /**
   * Missing or empty, it draws nothing and the title is centred alone; otherwise it gets two lines
   * at most.
   */
  readonly subtitle?: string;
  readonly Icon?: IconComponent;
  readonly iconAndBarColor: string;
  readonly textColor?: string;
  readonly onPress: () => void;
}

/** A large pill that says what it starts. */
export const SidebarActionButton = ({
  title,
  subtitle,
  Icon,
  iconAndBarColor,
  textColor = TEXT_COLOR,
  onPress,
}: SidebarActionButtonProps) => (
  <OpacityTouchable onPress={onPress} style={styles.pill}>
    {Icon && <Icon fill={iconAndBarColor} style={styles.icon} />}
    <View style={styles.texts}>
      <SectionTitle
        title={title}
        barColor={iconAndBarColor}
        titleColor={textColor}
        titleStyle={styles.title}
        barStyle={styles.bar}
      />
      {!!subtitle && (
        <ClampedText numberOfLines={2} lineHeight={13} style={[styles.subtitle, { color: textColor }]}>
          {subtitle}
        </ClampedText>
      )}
    </View>
  </OpacityTouchable>
);

/**
 * The radius of 38 is half the height of 76, which rounds the ends fully. With an icon, the texts
 * have 300 - 2 * 20 - 30 - 14 = 216 of width. The title's 17, the gap of 4 and two subtitle lines
 * of 13 add up to 47, which fits the height. The bar's 17 matches the title's line height, so
 * change them together.
 */
const styles = StyleSheet.create({
  pill: {
    width: 300,
    height: 76,
    paddingHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    borderRadius: 38,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl3,
  },
  icon: { width: 30, height: 30 },
  texts: { flex: 1, gap: 4 },
  title: { fontSize: 15, lineHeight: 17 },
  bar: { height: 17 },
  subtitle: { fontSize: 11.5 },
});
