import type { Design } from '@meridane/core/design/records';
import type { TipRecord } from '@meridane/core/tips/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useCallback } from 'react';
import {
  FlatList,
  type FlatListProps,
  type ListRenderItem,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { SectionTitle } from '../text/SectionTitle';
import { TipsViewItem } from './TipsViewItem';

interface TipsHorizontalListProps extends Omit<FlatListProps<TipRecord>, 'data' | 'renderItem'> {
  readonly tips: readonly TipRecord[] | null | undefined;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly title?: string;
  /** Without it, a press opens the tip. */
  readonly onItemPress?: (tip: TipRecord) => void;
  readonly itemStyle?: StyleProp<ViewStyle>;
  /** Around title and list. */
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** Tips in a row to be leafed through; nothing without tips. */
export function TipsHorizontalList({
  tips,
  design,
  title,
  onItemPress,
  itemStyle,
  style,
  containerStyle,
  contentContainerStyle,
  ...props
}: TipsHorizontalListProps) {
  const onPress = useSteadyHandler(onItemPress);
  const renderItem: ListRenderItem<TipRecord> = useCallback(
    ({ item }) => (
      <View style={[styles.item, itemStyle]}>
        <TipsViewItem tip={item} design={design} onPress={onPress} style={styles.card} />
      </View>
    ),
    [design, itemStyle, onPress],
  );
  if (!tips?.length) return null;
  return (
    <View style={containerStyle}>
      {!!title && <SectionTitle title={title} barColor={design.mainColor} containerStyle={styles.title} />}
      <FlatList
        initialNumToRender={10}
        maxToRenderPerBatch={5}
        showsHorizontalScrollIndicator={false}
        {...props}
        horizontal
        data={tips}
        renderItem={renderItem}
        keyExtractor={keyOf}
        style={[styles.list, style]}
        contentContainerStyle={[styles.content, contentContainerStyle]}
      />
    </View>
  );
}

const [WIDTH, MARGIN] = [150, 6];

/** The room that a card takes in the row, unless `itemStyle` changes it. */
export const TIP_CARD_STRIDE = WIDTH + 2 * MARGIN;

const keyOf = ({ _id, cid }: TipRecord): string => _id ?? cid;

const styles = StyleSheet.create({
  title: { marginBottom: 6 },
  // Moves the first card's margin, and the shadow in it, out of the column that the title stands in.
  list: { marginLeft: -5, flexGrow: 0 },
  content: { paddingRight: 12 },
  item: { width: WIDTH, height: 200, margin: MARGIN },
  card: { flex: 1 },
});
