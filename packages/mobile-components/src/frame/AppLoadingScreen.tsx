import { BASE_DESIGN } from '@meridane/core/design/records';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

interface AppLoadingScreenProps {
  readonly loaderColor?: string;
  readonly bgColor?: string;
}

/** What shows until the state is back. */
export function AppLoadingScreen({
  loaderColor = BASE_DESIGN.mainColor,
  bgColor = '#ffffff',
}: AppLoadingScreenProps) {
  return (
    <View style={[styles.screen, { backgroundColor: bgColor }]}>
      <ActivityIndicator size={65} color={loaderColor} accessibilityRole="progressbar" />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
