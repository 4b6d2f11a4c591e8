import { StyleSheet, View, type ViewProps } from 'react-native';
import { getElevationStyle } from '../elevation/elevation';

interface ElevatedCardProps extends ViewProps {
  /** How high it lies above the page; flat unless given. */
  readonly elevation?: number;
}

/** The plain white card, as wide as its parent. */
export const ElevatedCard = ({ elevation = 0, style, ...props }: ElevatedCardProps) => (
  <View {...props} style={[getElevationStyle(elevation), styles.card, style]} />
);

const styles = StyleSheet.create({
  card: { width: '100%', padding: 16, borderRadius: 5, backgroundColor: 'white' },
});
