/*
 * Centres one icon in a band of full width; the caller gives both colours and may change the
 * height of 120.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LAYERS } from '../design/layers';
import { ELEVATION_STYLES } from '../elevation/elevation';
import type { IconComponent } from '../icons/iconProps';

interface MenuPageIconPanelProps {
  readonly Icon: IconComponent;
  /**
   * Takes the place of the default style and isn't merged with it: a style given here must bring
   * its own width and height, or the 65 by 65 is lost.
   */
  readonly iconStyle?: StyleProp<ViewStyle>;
  readonly height?: number;
  readonly panelColor: string;
  readonly iconColor: string;
}

/** The coloured band at the top of a page, with the page's icon. */
export const MenuPageIconPanel = ({
  Icon,
  iconStyle = styles.icon,
  height = 120,
  panelColor,
  iconColor,
}: MenuPageIconPanelProps) => (
  <View style={[styles.panel, { height, backgroundColor: panelColor }]}>
    <Icon fill={iconColor} style={iconStyle} />
  </View>
);

const styles = StyleSheet.create({
  panel: {
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: LAYERS.raised,
    ...ELEVATION_STYLES.lvl3,
  },
  icon: { width: 65, height: 65 },
});
