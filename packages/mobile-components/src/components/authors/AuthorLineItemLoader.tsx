import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Skeleton } from '../cards/Skeleton';

interface AuthorLineItemLoaderProps {
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** Stands in for an `AuthorLineItem`. */
export const AuthorLineItemLoader = ({ containerStyle }: AuthorLineItemLoaderProps) => (
  <View style={[styles.row, containerStyle]}>
    <Skeleton style={styles.picture} />
    <View style={styles.bars}>
      <Skeleton style={styles.bar} />
      <Skeleton style={styles.bar} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: 'white' },
  picture: { width: 34, height: 34, borderRadius: 17 },
  bars: { flex: 1, marginLeft: 16, gap: 3 },
  bar: { height: 14, borderRadius: 7 },
});
