import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Skeleton } from '../cards/Skeleton';
import { lineStyles } from './tipLine';

interface TipsViewLineItemLoaderProps {
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** Stands in for a `TipsViewLineItem`. */
export const TipsViewLineItemLoader = ({ containerStyle }: TipsViewLineItemLoaderProps) => (
  <View style={containerStyle}>
    <View style={lineStyles.line}>
      <View style={styles.bars}>
        <Skeleton style={styles.bar} />
        <Skeleton style={styles.bar} />
      </View>
      <Skeleton style={lineStyles.thumbnail} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  bars: { flex: 1, gap: 1.5 },
  bar: { height: 14, borderRadius: 6 },
});
