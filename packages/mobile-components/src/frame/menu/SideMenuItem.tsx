/*
 * Draws one row of the side menu: an icon, a label and, if there is something to count, a badge.
 * It holds no state and reads nothing from the store, so the app's own pages and the
 * organisation's links can share it by passing everything in. The row of the page in view gets a
 * tinted ground and a bold label, and is marked as current through `asCurrent`.
 */
import { alpha } from '@meridane/core/design/colors';
import type { Design } from '@meridane/core/design/records';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { NumberBadge } from '../../components/badges/NumberBadge';
import { asCurrent } from '../../components/buttons/asCurrent';
import { RippleTouchable } from '../../components/buttons/RippleTouchable';
import { DIVIDER_COLOR, NEWS_COLOR } from '../../components/design/colors';
import type { IconComponent } from '../../components/icons/iconProps';
import { Text } from '../../components/text/Text';

interface SideMenuItemProps {
  readonly design: Pick<Design, 'mainColor'>;
  /**
   * Gets the main colour as `fill` and its size as `style`. A picture with colours of its own can
   * pass over the first but needs the second to fit the column.
   */
  readonly Icon: IconComponent;
  readonly label: string;
  /** Its page is the one in view. */
  readonly isActive?: boolean;
  /**
   * Only a number above 0 brings up the badge.
   */
  readonly notifNumber?: number;
  /**
   * Comes after the main colour and before the bold of the active row: it can replace the colour,
   * but not the weight of an active label.
   */
  readonly extraTextStyle?: StyleProp<TextStyle>;
  /** Sets the row apart from those above it. */
  readonly bordersSeparator?: boolean;
  /** The page that the row opens, or the address of a link. */
  readonly pageName: string;
  /**
   * Is handed the row's own `pageName`, though a handler that already knows its target can ignore
   * it.
   */
  readonly onPress: (pageName: string) => void;
}

/**
 * In the row's style list the later entry wins: a row set apart grows from 50 to 64, and the tint
 * of an active one replaces the white.
 */
export const SideMenuItem = ({
  design: { mainColor },
  Icon,
  label,
  isActive = false,
  notifNumber = 0,
  extraTextStyle,
  bordersSeparator = false,
  pageName,
  onPress,
}: SideMenuItemProps) => (
  <RippleTouchable
    onPress={() => onPress(pageName)}
    delayPressIn={0}
    {...asCurrent(isActive, 'page')}
    testID={`menu.item.${pageName}`}
    style={[styles.row, bordersSeparator && styles.apart, isActive && { backgroundColor: alpha(mainColor) }]}
  >
    <View style={styles.iconColumn}>
      <Icon fill={mainColor} style={styles.icon} />
    </View>
    <Text
      numberOfLines={1}
      style={[styles.label, { color: mainColor }, extraTextStyle, isActive && styles.activeLabel]}
    >
      {label}
    </Text>
    {notifNumber > 0 && (
      <NumberBadge number={notifNumber} color={NEWS_COLOR} textColor="white" style={styles.badge} />
    )}
  </RippleTouchable>
);

/**
 * The icon column has a fixed width, so the labels line up whatever the icon. The label takes the
 * remaining width and so pushes the badge to the end of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 50,
    paddingRight: 16,
    backgroundColor: 'white',
  },
  apart: { height: 64, borderTopWidth: 1, borderTopColor: DIVIDER_COLOR },
  iconColumn: { width: 60, alignItems: 'center' },
  icon: { width: 22, height: 22 },
  // An Arabic text would go to the far edge, away from its icon.
  label: { flex: 1, fontSize: 15, textAlign: 'left' },
  activeLabel: { fontWeight: 'bold' },
  badge: { marginLeft: 10 },
});
