import { StyleSheet, type ViewProps } from 'react-native';
import { ElevatedCard } from '../cards/ElevatedCard';

/** One of the white cards that stand below each other in a sidebar. */
export const SidebarCard = ({ style, ...props }: ViewProps) => (
  <ElevatedCard {...props} elevation={3} style={[styles.card, style]} />
);

const styles = StyleSheet.create({ card: { marginBottom: 16 } });
