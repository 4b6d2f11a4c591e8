import type { ReactElement } from 'react';
import { type FlatListProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { LongList } from '../../../components/lists/LongList';
import { Text } from '../../../components/text/Text';

const CARD_WIDTH = 200;
const GAP = 8;
export const ROW_MARGIN = 16;
export const PICTURE_SIZE = 116;

/** What the owner of a row of cards may set; the rest goes to its list. */
export interface RowOptions<T>
  extends Pick<FlatListProps<T>, 'style' | 'testID' | 'onScroll' | 'scrollEnabled'> {
  readonly title?: string;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

interface CardRowProps<T> extends RowOptions<T> {
  readonly items: readonly T[];
  readonly keyOf: (item: T) => string;
  readonly renderCard: (item: T) => ReactElement;
  /** In place of a row without cards. */
  readonly empty?: ReactElement;
}

/** A title over cards that scroll sideways. */
export function CardRow<T>({
  title,
  containerStyle,
  items,
  keyOf,
  renderCard,
  empty,
  ...list
}: CardRowProps<T>) {
  return (
    <View style={containerStyle}>
      {!!title && (
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      )}
      {items.length === 0 ? (
        empty
      ) : (
        <LongList
          horizontal
          tabIndex={0}
          bounces={false}
          overScrollMode="never"
          showsHorizontalScrollIndicator={false}
          initialNumToRender={5}
          maxToRenderPerBatch={5}
          {...list}
          data={items}
          keyExtractor={keyOf}
          renderItem={({ item }) => renderCard(item)}
          rowHeight={CARD_WIDTH + GAP}
          contentContainerStyle={styles.cards}
        />
      )}
    </View>
  );
}

export const rowStyles = StyleSheet.create({
  card: {
    width: CARD_WIDTH,
    minHeight: 200,
    marginRight: GAP,
    padding: 12,
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl3,
  },
});

const styles = StyleSheet.create({
  title: { marginHorizontal: ROW_MARGIN, fontSize: 20, fontWeight: 'bold', color: TEXT_COLOR },
  cards: { paddingLeft: ROW_MARGIN, paddingRight: ROW_MARGIN - GAP, paddingVertical: 10 },
});
