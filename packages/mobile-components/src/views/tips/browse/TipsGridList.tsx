/*
 * Lays tips out as a grid of cards, with the number of columns taken from the width of the window.
 * The props from useTipsList are spread first, so those written after them win.
 */
import type { TipRecord } from '@meridane/core/tips/records';
import { type ListRenderItem, StyleSheet, useWindowDimensions, View } from 'react-native';
import { RatioBox } from '../../../components/cards/RatioBox';
import { useDesign } from '../../../components/design/useDesign';
import { LongList } from '../../../components/lists/LongList';
import { TipsViewItem } from '../../../components/tips/TipsViewItem';
import { useTipsList } from './useTipsList';

const CELL_RATIO = 0.769;

/**
 * A tip may lack an _id, and its cid then tells it apart.
 */
const keyOf = ({ _id, cid }: TipRecord): string => _id ?? cid;

/** Tips as cards in columns; a press opens one. */
export function TipsGridList({ tips }: { readonly tips: readonly TipRecord[] }) {
  const design = useDesign();
  // A phone on its side is as wide.
  const isLarge = useWindowDimensions().width > 750;
  // The cell widths have to match: four times 25% or twice 50% fills a line.
  const columns = isLarge ? 4 : 2;
  const renderItem: ListRenderItem<TipRecord> = ({ item }) => (
    <View testID="tips.cell" style={isLarge ? styles.largeCell : styles.cell}>
      <RatioBox ratio={CELL_RATIO}>
        <TipsViewItem tip={item} design={design} style={StyleSheet.absoluteFill} />
      </RatioBox>
    </View>
  );
  // The batch sizes are divided by the columns and rounded up. Four columns start with 2 lines, or
  // 8 cells, and add up to 3 lines at a time; two columns start with 3 and add up to 5.
  return (
    <LongList
      {...useTipsList()}
      testID="tips.grid"
      data={tips}
      renderItem={renderItem}
      keyExtractor={keyOf}
      numColumns={columns}
      // The list counts lines of cells.
      initialNumToRender={Math.ceil(6 / columns)}
      maxToRenderPerBatch={Math.ceil(10 / columns)}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={isLarge ? styles.largeContent : styles.content}
    />
  );
}

// The room at the foot is for the floating button.
const styles = StyleSheet.create({
  content: { padding: 6, paddingBottom: 80 },
  largeContent: { padding: 12, paddingBottom: 76 },
  cell: { width: '50%', padding: 6 },
  largeCell: { width: '25%', padding: 12 },
});
