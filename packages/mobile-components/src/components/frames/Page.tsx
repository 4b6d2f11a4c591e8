import { StyleSheet, View, type ViewProps } from 'react-native';
import { useGround } from '../device/ground';

interface PageProps extends ViewProps {
  readonly color: string;
}

/** The whole of a page, on a colour that reaches to the lower edge of the screen. */
export function Page({ color, style, ...props }: PageProps) {
  useGround({ bottom: color });
  return <View {...props} style={[styles.page, { backgroundColor: color }, style]} />;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
