import { isReachedByKey } from '@meridane/platform/modalFocus';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { OuterSwipeContext } from '../gestures/outerSwipe';
import { CLIPPED } from '../layout/clipped';
import { Unreachable } from '../layout/Unreachable';
import { useSwipe } from './useSwipe';

interface SnapCarouselProps<Item> {
  readonly items: readonly Item[];
  /** The item's position unless given. */
  readonly keyOf?: (item: Item, index: number) => string;
  readonly renderItem: (item: Item, index: number) => ReactNode;
  /** The item shown, from the first frame on; the carousel slides to another one. */
  readonly index: number;
  /** A swipe has reached another item. The carousel slides back unless `index` follows. */
  readonly onSnap?: (index: number) => void;
  readonly swipeEnabled?: boolean;
  /** As wide as the carousel unless given; beside a narrower item its neighbours show. */
  readonly itemWidth?: number;
  /** Where a narrower item comes to rest. */
  readonly align?: 'start' | 'center';
  /** With "neighbours" an item is first drawn when it is shown or next to that one, and then stays. */
  readonly drawn?: 'all' | 'neighbours';
  /** The items are as high as this makes the carousel, else as the highest of them. */
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
}

/** Pages or cards side by side, one step for each swipe. */
export function SnapCarousel<Item>({
  items,
  keyOf,
  renderItem,
  index: givenIndex,
  onSnap,
  swipeEnabled = true,
  itemWidth,
  align = 'start',
  drawn = 'all',
  style,
  testID,
}: SnapCarouselProps<Item>) {
  const count = Math.max(1, items.length);
  const index = Math.max(0, Math.min(givenIndex, count - 1));
  const { box, measure, position, opacity, gesture, swipe } = useSwipe({
    index,
    count,
    itemWidth,
    isEnabled: swipeEnabled,
    onSnap,
  });
  // In shares of the row, so that nothing waits for a measure and the place is kept through a resize.
  const shift = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateX: `${(-100 * position.get()) / count}%` }],
  }));
  const row: ViewStyle =
    itemWidth === undefined
      ? { width: `${count * 100}%` }
      : { width: count * itemWidth, ...(align === 'center' && { left: '50%', marginLeft: -itemWidth / 2 }) };
  const inSight = itemWidth === undefined ? 0 : 1;
  return (
    <GestureDetector gesture={gesture} touchAction="pan-y">
      <View collapsable={false} testID={testID} style={[styles.carousel, style]}>
        <View ref={box} onLayout={measure} style={styles.box}>
          <Animated.View style={[styles.row, row, shift]}>
            <OuterSwipeContext value={swipe}>
              {items.map((item, at) => (
                <Slot
                  key={keyOf?.(item, at) ?? at}
                  isDue={drawn === 'all' || Math.abs(at - index) <= inSight + 1}
                  isHidden={Math.abs(at - index) > inSight}
                  onReached={at === index ? undefined : onSnap}
                  {...{ item, at, renderItem }}
                />
              ))}
            </OuterSwipeContext>
          </Animated.View>
        </View>
      </View>
    </GestureDetector>
  );
}

interface SlotProps<Item> extends Pick<SnapCarouselProps<Item>, 'renderItem'> {
  readonly item: Item;
  readonly at: number;
  readonly isDue: boolean;
  readonly isHidden: boolean;
  /** A keyboard has come to an item that shows with its edge. */
  readonly onReached: ((index: number) => void) | undefined;
}

function Slot<Item>({ item, at, renderItem, isDue, isHidden, onReached }: SlotProps<Item>) {
  const [wasDue, setWasDue] = useState(isDue);
  if (isDue && !wasDue) setWasDue(true);
  return (
    <View
      collapsable={false}
      aria-hidden={isHidden}
      onFocus={onReached && (({ target }) => isReachedByKey(target) && onReached(at))}
      style={styles.slot}
    >
      <Unreachable when={isHidden}>{wasDue && renderItem(item, at)}</Unreachable>
    </View>
  );
}

const styles = StyleSheet.create({
  carousel: { alignSelf: 'stretch', flexDirection: 'row' },
  box: { flex: 1, flexDirection: 'row', ...CLIPPED },
  row: { flexDirection: 'row', flexShrink: 0 },
  slot: { flex: 1 },
});
