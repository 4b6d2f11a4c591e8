import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Skeleton } from '../cards/Skeleton';
import { EMPTY_COLOR } from '../design/colors';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { ITEM_HEIGHT, ITEM_WIDTH } from './square';

interface LessonSquareItemLoaderProps {
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** Stands in for a `LessonSquareItem`. */
export const LessonSquareItemLoader = ({ containerStyle }: LessonSquareItemLoaderProps) => (
  <View style={[styles.card, containerStyle]}>
    <Skeleton style={styles.skeleton} />
  </View>
);

const SIZE = { width: ITEM_WIDTH, height: ITEM_HEIGHT, borderRadius: 5 };

const styles = StyleSheet.create({
  card: { ...SIZE, backgroundColor: EMPTY_COLOR, ...ELEVATION_STYLES.lvl3 },
  skeleton: SIZE,
});
