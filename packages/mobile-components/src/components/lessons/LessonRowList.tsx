import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { ListRenderItem } from 'react-native';
import { StyleSheet } from 'react-native';
import { LongList } from '../lists/LongList';
import { useAppSelector } from '../state/hooks';
import { SectionTitle } from '../text/SectionTitle';
import { ITEM_HEIGHT, LessonListItem } from './LessonListItem';
import type { LessonListOptions } from './lessonList';
import { lessonKey, MissingLessons, NoLessons } from './lessonList';

interface LessonRowListProps extends LessonListOptions {
  readonly lessons: readonly JoinedLesson[];
  readonly mainColor: string;
  readonly showLessonType?: boolean;
  /** Stands between the header and the rows. */
  readonly title?: string;
}

const MARGIN = 3;

/** Any number of lessons as rows. */
export function LessonRowList({
  lessons,
  mainColor,
  showLessonType,
  title,
  header,
  ...list
}: LessonRowListProps) {
  const activities = useAppSelector(getLessonsActivities);
  const last = lessons.length - 1;
  const renderItem: ListRenderItem<JoinedLesson> = ({ item, index }) => (
    <LessonListItem
      lesson={item}
      lessonActivity={getLessonActivity(activities, item._id)}
      mainColor={mainColor}
      showLessonType={showLessonType}
      bottomBorder={index < last}
      style={styles.row}
    />
  );
  return (
    <LongList
      bounces={false}
      overScrollMode="never"
      initialNumToRender={12}
      maxToRenderPerBatch={6}
      {...list}
      data={lessons}
      renderItem={renderItem}
      keyExtractor={lessonKey}
      rowHeight={ITEM_HEIGHT + 2 * MARGIN}
      ListFooterComponent={lessons.length > 0 ? MissingLessons : NoLessons}
      header={
        <>
          {header}
          {!!title && <SectionTitle title={title} barColor={mainColor} containerStyle={styles.title} />}
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  row: { marginVertical: MARGIN },
  title: { marginTop: 12, marginBottom: 6 },
});
