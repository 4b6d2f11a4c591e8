import type { CategoryRecord } from '@meridane/core/categories/records';
import type { Design } from '@meridane/core/design/records';
import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import type { ListRenderItem } from 'react-native';
import { StyleSheet } from 'react-native';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import type { LessonListOptions } from '../../../components/lessons/lessonList';
import { lessonKey, MissingLessons, NoLessons } from '../../../components/lessons/lessonList';
import { LongList } from '../../../components/lists/LongList';
import { useAppSelector } from '../../../components/state/hooks';
import { LessonDetailedCard } from './LessonDetailedCard';

export interface LessonDetailedCardListProps extends LessonListOptions {
  readonly lessons: readonly JoinedLesson[];
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly onItemPress?: (lesson: JoinedLesson) => void;
  readonly showItemsSubcategoriesOfCategory?: string | null;
  readonly onItemsCategoryPress?: (category: CategoryRecord) => void;
}

const HEIGHT = 155;
const GAP = 10;

/** Any number of lessons as detailed cards. */
export function LessonDetailedCardList({
  lessons,
  design: { mainColor },
  onItemPress,
  showItemsSubcategoriesOfCategory,
  onItemsCategoryPress,
  ...list
}: LessonDetailedCardListProps) {
  const activities = useAppSelector(getLessonsActivities);
  const onPress = useSteadyHandler(onItemPress);
  const onCategoryPress = useSteadyHandler(onItemsCategoryPress);
  const renderItem: ListRenderItem<JoinedLesson> = ({ item }) => (
    <LessonDetailedCard
      lesson={item}
      lessonActivity={getLessonActivity(activities, item._id)}
      mainColor={mainColor}
      onPress={onPress}
      showSubCategoryOfCategory={showItemsSubcategoriesOfCategory}
      onCategoryPress={onCategoryPress}
      style={styles.card}
    />
  );
  return (
    <LongList
      bounces={false}
      overScrollMode="never"
      initialNumToRender={10}
      maxToRenderPerBatch={6}
      {...list}
      data={lessons}
      renderItem={renderItem}
      keyExtractor={lessonKey}
      rowHeight={HEIGHT + GAP}
      ListFooterComponent={lessons.length > 0 ? MissingLessons : NoLessons}
    />
  );
}

const styles = StyleSheet.create({
  card: {
    height: HEIGHT,
    justifyContent: 'center',
    marginTop: GAP,
    padding: 10,
    borderRadius: 5,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl3,
  },
});
