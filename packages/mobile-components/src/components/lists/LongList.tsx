import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { type ReactElement, type Ref, useState } from 'react';
import { Animated, type FlatList, type FlatListProps, StyleSheet, View } from 'react-native';
import { useDesign } from '../design/useDesign';
import { MeasuredCell } from './MeasuredCell';
import { PullToRefresh } from './PullToRefresh';
import { type ScrollEvent, useIsAtTop } from './useIsAtTop';
import { EVERY_FRAME, useScrollFeed } from './useScrollFeed';

type Ours =
  'windowSize' | 'getItemLayout' | 'ListHeaderComponent' | 'onRefresh' | 'refreshing' | 'refreshControl';

export interface LongListProps<T> extends Omit<FlatListProps<T>, Ours> {
  readonly ref?: Ref<FlatList<T>>;
  /** Of a row, or a line of columns, with its gap. Given it, the list places rows without measuring them. */
  readonly rowHeight?: number;
  /** Scrolls with the rows, and stays mounted while they change. */
  readonly header?: ReactElement | null;
  /** Room above the header, for a bar that floats over the list. */
  readonly topInset?: number;
  /** Follows the vertical offset. */
  readonly scrollValue?: Animated.Value;
  /** Lets the list be pulled at its top; it then fills the room that it is given. */
  readonly onRefresh?: () => void;
  readonly isRefreshing?: boolean;
}

/** What is kept drawn, in heights of the list: two above and two below it. */
const SCREENS = 5;

/** The same list; the library's type for it can't take rows of an open type. */
const AnimatedList = Animated.FlatList as unknown as typeof FlatList;

/**
 * A virtualised list, for whatever grows with the content. It is its page's only scroller in that direction: inside
 * another it would draw every row. Keep its rows memoised and `renderItem` steady.
 */
export function LongList<T>({
  rowHeight,
  header,
  topInset = 0,
  scrollValue,
  onRefresh,
  isRefreshing,
  onScroll,
  contentContainerStyle,
  ...list
}: LongListProps<T>) {
  const design = useDesign();
  const [headerHeight, setHeaderHeight] = useState(0);
  const [isAtTop, watchTop] = useIsAtTop();
  const listener = useSteadyHandler((event: ScrollEvent) => {
    if (onRefresh) watchTop(event);
    onScroll?.(event);
  });
  const feed = useScrollFeed(scrollValue, listener);

  const content = StyleSheet.flatten(contentContainerStyle) ?? {};
  const padding = content.paddingTop ?? content.paddingVertical ?? content.padding;
  const paddingTop = topInset + (typeof padding === 'number' ? padding : 0);
  const firstRow = paddingTop + (header ? headerHeight : 0);

  const rows = (
    <AnimatedList
      // A list can't change its number of columns.
      key={list.numColumns}
      scrollEventThrottle={EVERY_FRAME}
      {...(onRefresh && { bounces: false, overScrollMode: 'never' })}
      CellRendererComponent={rowHeight ? undefined : MeasuredCell}
      {...list}
      windowSize={SCREENS}
      getItemLayout={
        rowHeight
          ? (_, index) => ({ length: rowHeight, offset: firstRow + rowHeight * index, index })
          : undefined
      }
      ListHeaderComponent={
        header && (
          <View
            onLayout={rowHeight ? ({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height) : undefined}
          >
            {header}
          </View>
        )
      }
      contentContainerStyle={topInset ? [contentContainerStyle, { paddingTop }] : contentContainerStyle}
      onScroll={feed}
    />
  );
  if (!onRefresh) return rows;
  return (
    <PullToRefresh design={design} isDisabled={!isAtTop} isRefreshing={isRefreshing} onRefresh={onRefresh}>
      {rows}
    </PullToRefresh>
  );
}
