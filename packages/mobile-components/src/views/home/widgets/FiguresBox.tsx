import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { WidgetTitle } from './WidgetTitle';
import type { WidgetProps } from './widget';

export interface FiguresWidgetProps extends WidgetProps {
  /** Without the white box, for an owner that draws a panel of its own. */
  readonly isFlat?: boolean;
}

interface FiguresBoxProps extends FiguresWidgetProps {
  readonly title: string;
  readonly children: ReactNode;
}

/** A title over a white box that is as high with skeletons as with figures. */
export const FiguresBox = ({ title, design, containerStyle, isFlat = false, children }: FiguresBoxProps) => (
  <View style={containerStyle}>
    <WidgetTitle title={title} barColor={design.mainColor} />
    <View style={[styles.box, !isFlat && styles.raised]}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  box: { minHeight: 180 },
  raised: { paddingHorizontal: 16, borderRadius: 5, backgroundColor: 'white', ...ELEVATION_STYLES.lvl3 },
});
