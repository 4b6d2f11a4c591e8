import { headerHeight } from '@meridane/core/context/layout';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LAYERS } from '../design/layers';
import { ELEVATION_STYLES } from '../elevation/elevation';

interface HeaderBarProps {
  readonly children?: ReactNode;
  readonly noElevation?: boolean;
  readonly style?: StyleProp<ViewStyle>;
}

/** The white bar at the top of a page; its children share its width. */
export const HeaderBar = ({ children, noElevation = false, style }: HeaderBarProps) => (
  <View style={[styles.bar, !noElevation && ELEVATION_STYLES.lvl6, style]}>{children}</View>
);

const styles = StyleSheet.create({
  bar: {
    width: '100%',
    height: headerHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-around',
    backgroundColor: 'white',
    zIndex: LAYERS.header,
  },
});
