import { StyleSheet, View } from 'react-native';
import { LAYERS } from '../design/layers';

/** Takes the touches from its siblings. A keyboard or a screen reader, which presses once, goes on. */
export const TouchShield = ({ testID }: { readonly testID?: string }) => (
  // Android leaves out a view that draws nothing, unless it is told to keep it.
  <View testID={testID} collapsable={false} style={[StyleSheet.absoluteFill, styles.shield]} />
);

const styles = StyleSheet.create({ shield: { zIndex: LAYERS.modal, elevation: 24 } });
