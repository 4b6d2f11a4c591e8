import { StyleSheet, useWindowDimensions, View, type ViewProps } from 'react-native';
import { CLIPPED } from '../../../components/layout/clipped';

/** All below a battle screen's header; on a wide window a column. */
export function BattleArea({ style, ...props }: ViewProps) {
  const isWide = useWindowDimensions().width >= 1280;
  return <View {...props} style={[styles.area, isWide && styles.column, style]} />;
}

const styles = StyleSheet.create({
  area: { flex: 1, ...CLIPPED },
  column: { width: 800, alignSelf: 'center' },
});
