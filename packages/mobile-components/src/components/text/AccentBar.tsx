import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface AccentBarProps {
  readonly barColor?: string;
  /** Gives the height. */
  readonly barBaseStyle?: StyleProp<ViewStyle>;
  readonly barStyle?: StyleProp<ViewStyle>;
}

/** The coloured bar before a title. */
export const AccentBar = ({ barColor, barBaseStyle, barStyle }: AccentBarProps) => (
  <View style={[styles.bar, barBaseStyle, { backgroundColor: barColor }, barStyle]} />
);

const styles = StyleSheet.create({ bar: { width: 5, borderRadius: 2.5, marginRight: 8 } });
