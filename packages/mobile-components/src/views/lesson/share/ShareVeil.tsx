import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { through, usePlayOnce } from '../../../components/drawings/progress';
import { ShareAnimation } from '../../../components/drawings/ShareAnimation';

const DURATION = 5000;

/** Covers the sheet while the lesson flies off. */
export function ShareVeil({ onEnd }: { readonly onEnd: () => void }) {
  const progress = usePlayOnce(DURATION, { onEnd });
  const whitening = useAnimatedStyle(() => ({ opacity: through(progress, [0, 750 / DURATION], [0, 0.9]) }));
  return (
    <View testID="share.veil" style={styles.veil}>
      <Animated.View style={[styles.white, whitening]} />
      <ShareAnimation progress={progress} size={160} />
    </View>
  );
}

const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  white: { ...StyleSheet.absoluteFill, backgroundColor: 'white' },
});
