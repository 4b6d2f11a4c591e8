import { type ReactNode, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedRef } from 'react-native-reanimated';
import Sortable from 'react-native-sortables';
import { steppable } from '../../gestures/steppable';
import { useTranslation } from '../../i18n/useTranslation';

interface SortableListProps<T> {
  /** In the order shown. */
  readonly data: T[];
  readonly keyOf: (item: T) => string;
  /** What a screen reader calls a row. */
  readonly nameOf: (item: T) => string | undefined;
  readonly renderRow: (row: {
    readonly data: T;
    readonly index: number;
    readonly active: boolean;
  }) => ReactNode;
  /** Scrolls with the rows. */
  readonly header: ReactNode;
  readonly onChangeOrder: (data: T[]) => void;
  readonly rowsStyle?: StyleProp<ViewStyle>;
  /** How much of the list's foot is covered: a carried row makes it scroll before it gets there. */
  readonly bottomInset: number;
}

/** A finger that moves sooner scrolls the list. */
const ROW_ACTIVATION_TIME = 75;
const SCROLL_ZONE = 60;

/** Rows that are put in order by drag and drop, or step by step with a screen reader or the arrow keys. */
export function SortableList<T>({
  data,
  keyOf,
  nameOf,
  renderRow,
  header,
  onChangeOrder,
  rowsStyle,
  bottomInset,
}: SortableListProps<T>) {
  const t = useTranslation();
  const scrollable = useAnimatedRef<Animated.ScrollView>();
  const [heldKey, setHeldKey] = useState<string>();
  const labels = { up: t('global-user:quizz.moveUp'), down: t('global-user:quizz.moveDown') };

  const swap = (from: number, to: number) => {
    if (to < 0 || to >= data.length) return;
    const swapped = [...data];
    swapped[from] = data[to];
    swapped[to] = data[from];
    onChangeOrder(swapped);
  };

  return (
    <Animated.ScrollView ref={scrollable} bounces={false} scrollEventThrottle={4}>
      {header}
      <View style={rowsStyle}>
        <Sortable.Grid
          columns={1}
          data={data}
          keyExtractor={keyOf}
          scrollableRef={scrollable}
          dragActivationDelay={ROW_ACTIVATION_TIME}
          autoScrollActivationOffset={[SCROLL_ZONE, SCROLL_ZONE + bottomInset]}
          overDrag="vertical"
          enableActiveItemSnap={false}
          activeItemScale={1}
          activeItemShadowOpacity={0}
          inactiveItemOpacity={1}
          itemEntering={null}
          itemExiting={null}
          onDragStart={({ key }) => setHeldKey(key)}
          onDragEnd={(dropped) => {
            setHeldKey(undefined);
            onChangeOrder(dropped.data);
          }}
          renderItem={({ item, index }) => (
            <View
              {...steppable((direction) => swap(index, index - direction), labels)}
              tabIndex={0}
              aria-label={nameOf(item)}
              aria-valuetext={`${index + 1} / ${data.length}`}
            >
              {renderRow({ data: item, index, active: keyOf(item) === heldKey })}
            </View>
          )}
        />
      </View>
    </Animated.ScrollView>
  );
}
