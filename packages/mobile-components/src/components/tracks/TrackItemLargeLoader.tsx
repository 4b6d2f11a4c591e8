/*
 * Draws a placeholder that takes its width and picture measures from `largeTrack`, as the real
 * card does, so a row keeps its layout when the tracks arrive.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Skeleton } from '../cards/Skeleton';
import { largeTrackStyles, SIZE } from './largeTrack';

interface TrackItemLargeLoaderProps {
  readonly size?: number;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** Stands in for a `TrackItemLarge`. */
export const TrackItemLargeLoader = ({ size = SIZE, containerStyle }: TrackItemLargeLoaderProps) => (
  <View style={[styles.column, { width: size }, containerStyle]}>
    <Skeleton style={largeTrackStyles.picture} />
    <Skeleton style={[styles.bar, styles.first]} />
    <Skeleton style={styles.bar} />
  </View>
);

/**
 * The fixed height equals the real card's 132 + 6 + 32. The skeletons with their gaps and margin
 * need 169 of it.
 */
const styles = StyleSheet.create({
  column: { height: 170, gap: 2 },
  bar: { height: 14, borderRadius: 6 },
  first: { marginTop: 5 },
});
