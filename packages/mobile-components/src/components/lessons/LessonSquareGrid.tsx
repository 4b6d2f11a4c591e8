import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useCallback } from 'react';
import { type ListRenderItem, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { createNumberArray, getItemInfos, getItemMarginStyle } from '../cards/grid';
import { LongList } from '../lists/LongList';
import { useAppSelector } from '../state/hooks';
import { SectionTitle } from '../text/SectionTitle';
import { LessonSquareItem } from './LessonSquareItem';
import { LessonSquareItemLoader } from './LessonSquareItemLoader';
import { lessonKey, MissingLessons } from './lessonList';
import { ITEM_HEIGHT, ITEM_WIDTH } from './square';

interface LessonSquareGridProps {
  readonly lessons: readonly JoinedLesson[] | null | undefined;
  /** The grid spreads its cards over this width. */
  readonly containerWidth: number;
  readonly mainColor: string;
  readonly title?: string;
  readonly isLoading?: boolean;
  readonly nbrOfLoadingLines?: number;
  readonly onItemPress?: (lesson: JoinedLesson) => void;
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly contentContainerStyle?: StyleProp<ViewStyle>;
}

const MIN_MARGIN = 6;
/** Cells are drawn in batches of so many. */
const BATCH = 6;

/** Lessons as square cards, as many in a line as fit. */
export function LessonSquareGrid({
  lessons,
  containerWidth,
  mainColor,
  title,
  isLoading = false,
  nbrOfLoadingLines = 3,
  onItemPress,
  containerStyle,
  contentContainerStyle,
}: LessonSquareGridProps) {
  const activities = useAppSelector(getLessonsActivities);
  const onPress = useSteadyHandler(onItemPress);
  const { itemNbrPerLine, itemMargin } = getItemInfos(containerWidth, ITEM_WIDTH, MIN_MARGIN);
  const nbrOfItems = isLoading ? (itemNbrPerLine ?? 0) * nbrOfLoadingLines : (lessons?.length ?? 0);

  const marginsOf = useCallback(
    (itemIdx: number) =>
      itemNbrPerLine !== undefined && getItemMarginStyle({ itemIdx, itemNbrPerLine, itemMargin, nbrOfItems }),
    [itemNbrPerLine, itemMargin, nbrOfItems],
  );
  const renderItem: ListRenderItem<JoinedLesson> = useCallback(
    ({ item, index }) => (
      <LessonSquareItem
        lesson={item}
        lessonActivity={getLessonActivity(activities, item._id)}
        mainColor={mainColor}
        onPress={onPress}
        containerStyle={marginsOf(index)}
      />
    ),
    [activities, mainColor, onPress, marginsOf],
  );

  if (!itemNbrPerLine || nbrOfItems === 0) return null;

  const header = title ? (
    <SectionTitle title={title} barColor={mainColor} containerStyle={styles.title} />
  ) : null;
  if (isLoading) {
    return (
      <View style={containerStyle}>
        <View style={contentContainerStyle}>
          {header}
          <View style={itemNbrPerLine > 1 && styles.cells}>
            {createNumberArray(nbrOfItems).map((itemIdx) => (
              <LessonSquareItemLoader key={itemIdx} containerStyle={marginsOf(itemIdx)} />
            ))}
          </View>
        </View>
      </View>
    );
  }
  return (
    <LongList
      data={lessons}
      renderItem={renderItem}
      keyExtractor={lessonKey}
      numColumns={itemNbrPerLine}
      rowHeight={ITEM_HEIGHT + itemMargin}
      initialNumToRender={BATCH}
      maxToRenderPerBatch={BATCH}
      header={header}
      ListFooterComponent={MissingLessons}
      style={containerStyle}
      contentContainerStyle={contentContainerStyle}
    />
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 12 },
  cells: { flexDirection: 'row', flexWrap: 'wrap' },
});
