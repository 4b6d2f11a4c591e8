import { getFeedItemKey, type TimelineFeedItem } from '@meridane/core/timeline/feed';
import { memo } from 'react';
import { type Animated, Platform } from 'react-native';
import { shallowEqual } from 'react-redux';
import { ErrorBoundary } from '../../../components/errors/ErrorBoundary';
import { LongList, type LongListProps } from '../../../components/lists/LongList';
import type { FeedWidgetProps } from '../widgets/WidgetCard';
import { ACTIONS_WIDGET_DATA } from '../widgets/widgetTable';

interface TimelineFeedListProps
  extends Omit<LongListProps<TimelineFeedItem>, 'renderItem' | 'scrollValue'>,
    Pick<FeedWidgetProps, 'design' | 'isLarge'> {
  readonly itemStyle?: FeedWidgetProps['style'];
  /** Follows the vertical offset. */
  readonly scrollAnimation?: Animated.Value;
}

const BATCH = 6;

export function TimelineFeedList({
  design,
  isLarge,
  itemStyle,
  scrollAnimation,
  ...list
}: TimelineFeedListProps) {
  return (
    <LongList
      bounces={false}
      overScrollMode="never"
      initialNumToRender={BATCH}
      maxToRenderPerBatch={BATCH}
      removeClippedSubviews={Platform.OS === 'android'}
      {...list}
      scrollValue={scrollAnimation}
      keyExtractor={keyOf}
      renderItem={({ item }) => <FeedEntry item={item} design={design} isLarge={isLarge} style={itemStyle} />}
    />
  );
}

const keyOf = (item: TimelineFeedItem, index: number): string => getFeedItemKey(item) || String(index);

type FeedEntryProps = Omit<FeedWidgetProps, 'actions'>;

/** All entries are made anew when one action arrives; their actions stay the same. */
const isSameEntry = ({ item: was, ...before }: FeedEntryProps, { item, ...after }: FeedEntryProps): boolean =>
  shallowEqual(was.data, item.data) && shallowEqual(before, after);

const FeedEntry = memo(function FeedEntry(props: FeedEntryProps) {
  const widget = ACTIONS_WIDGET_DATA[props.item.type];
  if (!widget) return null;
  return (
    <ErrorBoundary>
      <widget.Component {...props} actions={props.item.data} />
    </ErrorBoundary>
  );
}, isSameEntry);
