import { StyleSheet, View, type ViewProps } from 'react-native';
import { ELEVATION_STYLES } from '../elevation/elevation';

export const RESULT_BLOCK_RADIUS = 10;

/** What tells of a lesson that is not succeeded. */
export const FAILURE_COLOR = '#BD3126';

/** One white block of a page of results. */
export const ResultBlock = ({ style, ...props }: ViewProps) => (
  <View {...props} style={[styles.block, style]} />
);

const styles = StyleSheet.create({
  block: { borderRadius: RESULT_BLOCK_RADIUS, backgroundColor: 'white', ...ELEVATION_STYLES.lvl5 },
});
