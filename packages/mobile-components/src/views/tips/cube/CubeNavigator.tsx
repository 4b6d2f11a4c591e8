import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { clamp, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useReducedMotion } from '../../../components/animation/useReducedMotion';
import { useSwipe } from '../../../components/carousel/useSwipe';
import { CLIPPED } from '../../../components/layout/clipped';
import { FocusedPage } from '../../../components/layout/FocusedPage';
import { TurnedAway } from '../../../components/layout/TurnedAway';

interface CubeNavigatorProps {
  /** Each with a key. All stay mounted. */
  readonly pages: readonly ReactElement[];
  readonly index: number;
  /** A swipe asks for another page. The cube turns back unless `index` follows. */
  readonly onSwipe: (index: number) => void;
}

const PERSPECTIVE = 1000;

/** Pages on the sides of a cube. */
export function CubeNavigator({ pages, index, onSwipe }: CubeNavigatorProps) {
  const swipe = { index, count: pages.length, itemWidth: undefined, isEnabled: true, onSnap: onSwipe };
  const { box, measure, position, opacity, gesture } = useSwipe(swipe);
  const isCalm = useReducedMotion();
  return (
    <GestureDetector gesture={gesture} touchAction="pan-y">
      <View collapsable={false} testID="tip.cube" style={styles.area}>
        <View ref={box} onLayout={measure} style={styles.box}>
          {pages.map((page, at) => (
            <Side key={page.key} isHidden={at !== index} {...{ at, position, opacity, isCalm }}>
              {page}
            </Side>
          ))}
        </View>
      </View>
    </GestureDetector>
  );
}

interface SideProps {
  readonly at: number;
  readonly position: SharedValue<number>;
  readonly opacity: SharedValue<number>;
  readonly isCalm: boolean;
  readonly isHidden: boolean;
  readonly children: ReactNode;
}

/**
 * Slides as in a carousel, and swings back around the edge that it shares with its neighbour; for who wants little
 * motion it fades where it stands.
 */
function Side({ at, position, opacity, isCalm, isHidden, children }: SideProps) {
  const turned = useAnimatedStyle(() => {
    const away = clamp(at - position.get(), -1, 1);
    if (isCalm) return { opacity: (1 - Math.abs(away)) * opacity.get(), transform: [] };
    const toEdge = 50 * Math.sign(away);
    return {
      opacity: Math.abs(away) < 1 ? 1 : 0,
      transform: [
        { translateX: `${100 * away - toEdge}%` },
        { perspective: PERSPECTIVE },
        { rotateY: `${90 * away}deg` },
        { translateX: `${toEdge}%` },
      ],
    };
  });
  const shaded = useAnimatedStyle(() => ({ opacity: 0.6 * Math.min(1, Math.abs(at - position.get())) }));
  return (
    <Animated.View aria-hidden={isHidden} style={[StyleSheet.absoluteFill, isHidden && styles.away, turned]}>
      <TurnedAway when={isHidden}>
        {/* The first side opens with the page around it, which begins with the way out. */}
        <FocusedPage isInView={at > 0 && !isHidden}>{children}</FocusedPage>
      </TurnedAway>
      <Animated.View style={[styles.shade, shaded]} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // One that has faded lies over the others.
  away: { pointerEvents: 'none' },
  area: { flex: 1, backgroundColor: 'black' },
  box: { flex: 1, ...CLIPPED },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'black', pointerEvents: 'none' },
});
