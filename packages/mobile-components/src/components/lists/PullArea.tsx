import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { type PullAreaProps, SLACK } from './pull';

/** Tells of a finger that moves down over its content; other directions are left to what scrolls there. */
export function PullArea({ isEnabled, onMove, onEnd, children }: PullAreaProps) {
  const pull = Gesture.Pan()
    .enabled(isEnabled)
    .activeOffsetY(SLACK)
    .failOffsetY(-SLACK)
    .failOffsetX([-SLACK, SLACK])
    .runOnJS(true)
    // The translation starts anew when the gesture is taken.
    .onUpdate(({ translationY }) => onMove(SLACK + translationY))
    .onEnd(() => onEnd());
  return (
    <GestureDetector gesture={pull}>
      <View collapsable={false} style={styles.area}>
        {children}
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
