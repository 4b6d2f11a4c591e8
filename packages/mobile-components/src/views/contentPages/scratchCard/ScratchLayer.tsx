import { useId, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { Defs, G, Image, Mask, Path, Rect, Svg } from 'react-native-svg';
import { scheduleOnRN } from 'react-native-worklets';
import { type Point, rubbed, rubbedPercent, UNRUBBED } from './rubbing';

interface ScratchLayerProps {
  /** The side of the square. */
  readonly size: number;
  /** The picture on it; plain white without one. */
  readonly address: string | undefined;
  readonly brushSize: number;
  /** With so many per cent rubbed off, the rest goes by itself. */
  readonly threshold: number;
}

const AnimatedPath = Animated.createAnimatedComponent(Path);

/** The drawing's own units: what is rubbed stays in place when the card gets another size. */
const UNITS = 1000;
const ALL = { x: 0, y: 0, width: UNITS, height: UNITS } as const;
const FADE = 300;

/** A cover that a finger rubs away. */
export function ScratchLayer({ size, address, brushSize, threshold }: ScratchLayerProps) {
  const maskId = useId().replace(/\W/g, '');
  const [isGone, setGone] = useState(false);
  const cells = useSharedValue(UNRUBBED);
  const trace = useSharedValue('M0 0');
  const finger = useSharedValue<Point>({ x: 0, y: 0 });
  const isComplete = useSharedValue(false);
  const opacity = useSharedValue(1);

  const rub = (x: number, y: number, isNewStroke: boolean) => {
    'worklet';
    if (isComplete.get()) return;
    const to = { x: x / size, y: y / size };
    const from = isNewStroke ? to : finger.get();
    const place = `${Math.round(to.x * UNITS)} ${Math.round(to.y * UNITS)}`;
    trace.set(`${trace.get()}${isNewStroke ? `M${place}` : ''}L${place}`);
    finger.set(to);
    cells.set(rubbed(cells.get(), from, to, brushSize / 2 / size));
    if (rubbedPercent(cells.get()) < threshold) return;
    isComplete.set(true);
    opacity.set(withTiming(0, { duration: FADE }));
  };
  const leave = () => setTimeout(() => setGone(true), FADE);
  const gesture = Gesture.Pan()
    // Not 0: in a browser a gesture that starts at the touch itself does not stop those around it.
    .minDistance(1)
    .maxPointers(1)
    .onBegin(({ x, y }) => rub(x, y, true))
    .onUpdate(({ x, y }) => rub(x, y, false))
    .onFinalize(() => {
      if (isComplete.get()) scheduleOnRN(leave);
    });

  const traced = useAnimatedProps(() => ({ d: trace.get() }));
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  if (isGone) return null;
  return (
    <GestureDetector gesture={gesture} touchAction="none">
      <Animated.View aria-hidden testID="scratchCard.cover" style={[styles.layer, fading]}>
        <Svg width={size} height={size} viewBox={`0 0 ${UNITS} ${UNITS}`} pointerEvents="none">
          <Defs>
            <Mask id={maskId} maskUnits="userSpaceOnUse" {...ALL}>
              <Rect {...ALL} fill="white" />
              <AnimatedPath
                animatedProps={traced}
                fill="none"
                stroke="black"
                strokeWidth={(brushSize * UNITS) / size}
                strokeLinecap="round"
                strokeLinejoin="round"
              />
            </Mask>
          </Defs>
          <G mask={`url(#${maskId})`}>
            <Rect {...ALL} fill="white" />
            {address !== undefined && (
              <Image {...ALL} href={{ uri: address }} preserveAspectRatio="xMidYMid meet" />
            )}
          </G>
        </Svg>
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, cursor: 'pointer' } });
