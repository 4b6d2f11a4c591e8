import { LARGE_CONTAINER_CONTENT_MAX_WIDTH, LARGE_CONTAINER_PADDING_X } from '@meridane/core/context/layout';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { LAYERS } from '../design/layers';

interface LargeContainerProps extends ViewProps {
  readonly contentContainerStyle?: StyleProp<ViewStyle>;
}

/** The centred column of a page on a large screen. `getWidthInsideLargeContainer` tells how wide its content is. */
export const LargeContainer = ({ style, contentContainerStyle, ...props }: LargeContainerProps) => (
  <View style={[styles.page, style]}>
    <View {...props} style={[styles.column, contentContainerStyle]} />
  </View>
);

const styles = StyleSheet.create({
  page: { width: '100%', flexGrow: 1, flexShrink: 1, alignItems: 'center', zIndex: LAYERS.raised },
  column: {
    width: '100%',
    maxWidth: LARGE_CONTAINER_CONTENT_MAX_WIDTH,
    flexGrow: 1,
    flexShrink: 1,
    paddingHorizontal: LARGE_CONTAINER_PADDING_X,
  },
});
