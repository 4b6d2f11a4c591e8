import { BASE_DESIGN } from '@meridane/core/design/records';
import { StatusBar, StyleSheet, View } from 'react-native';
import { CubeGrid } from '../components/progress/CubeGrid';

interface AppLoadingScreenProps {
  readonly loaderColor?: string;
  readonly bgColor?: string;
}

/** What shows until the state is back; no language is loaded yet in which it could be named. */
export function AppLoadingScreen({
  loaderColor = BASE_DESIGN.mainColor,
  bgColor = '#ffffff',
}: AppLoadingScreenProps) {
  return (
    <View aria-hidden style={[styles.screen, { backgroundColor: bgColor }]}>
      <StatusBar barStyle="dark-content" />
      <CubeGrid size={65} color={loaderColor} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
