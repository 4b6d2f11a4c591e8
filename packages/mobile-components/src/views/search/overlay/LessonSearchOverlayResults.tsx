import { getCategoriesIdsFromCategory } from '@meridane/core/categories/categories';
import type { CategoryRecord } from '@meridane/core/categories/records';
import { getCategories } from '@meridane/core/categories/selectors';
import type { TranslationKey } from '@meridane/core/i18n/translate';
import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { filterAchieved, filterLessonByCategoriesAndTextSearch } from '@meridane/core/lessons/lists/filters';
import { sortLessonsByTitle } from '@meridane/core/lessons/lists/order';
import { getAllAchievedLessons, getVisibleLessons } from '@meridane/core/lessons/selectors';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { memo } from 'react';
import type { ListRenderItem } from 'react-native';
import { StyleSheet } from 'react-native';
import { useKeyboardHeight } from '../../../components/device/useKeyboardHeight';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonListItem } from '../../../components/lessons/LessonListItem';
import { MissingLessons, NoLessons } from '../../../components/lessons/lessonList';
import { LongList } from '../../../components/lists/LongList';
import { useTopOnChange } from '../../../components/lists/useTopOnChange';
import { useAppSelector } from '../../../components/state/hooks';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { NoResults } from '../NoResults';

interface LessonSearchOverlayResultsProps {
  readonly searchText: string;
  readonly category: CategoryRecord | null;
  readonly mainColor: string;
  readonly onItemPress: (lesson: JoinedLesson) => void;
}

/** A lesson, or the title above those that follow. */
type Entry = JoinedLesson | TranslationKey;

const titled = (title: TranslationKey, lessons: readonly JoinedLesson[]): readonly Entry[] =>
  lessons.length > 0 ? [title, ...lessons] : [];

const entryKey = (entry: Entry): string => (typeof entry === 'string' ? entry : entry._id);

/** The matching lessons, new and completed apart. One letter matches nearly all of them: both are one long list. */
export const LessonSearchOverlayResults = memo(function LessonSearchOverlayResults({
  searchText,
  category,
  mainColor,
  onItemPress,
}: LessonSearchOverlayResultsProps) {
  const t = useTranslation();
  const keyboardHeight = useKeyboardHeight();
  const activities = useAppSelector(getLessonsActivities);
  const open = useAppSelector((state) => sortLessonsByTitle(filterAchieved(getVisibleLessons(state))));
  const completed = useAppSelector((state) => sortLessonsByTitle(getAllAchievedLessons(state)));
  const categoryIds = useAppSelector(
    (state) => category && getCategoriesIdsFromCategory(getCategories(state), category),
  );
  const onPress = useSteadyHandler(onItemPress);
  const ref = useTopOnChange<Entry>(`${category?._id} ${searchText}`);

  const matching = (lessons: readonly JoinedLesson[]) =>
    filterLessonByCategoriesAndTextSearch(lessons, searchText, categoryIds);
  const entries = [
    ...titled('global-user:lesson.newLesson', matching(open)),
    ...titled('global-user:lesson.lessonCompleted', matching(completed)),
  ];
  const renderItem: ListRenderItem<Entry> = ({ item }) =>
    typeof item === 'string' ? (
      <SectionTitle title={t(item)} barColor={mainColor} containerStyle={styles.title} />
    ) : (
      <LessonListItem
        lesson={item}
        lessonActivity={getLessonActivity(activities, item._id)}
        mainColor={mainColor}
        onPress={onPress}
        bottomBorder
      />
    );
  return (
    <LongList
      ref={ref}
      testID="search.results"
      data={entries}
      ListFooterComponent={entries.length > 0 ? MissingLessons : searchText ? NoResults : NoLessons}
      renderItem={renderItem}
      keyExtractor={entryKey}
      initialNumToRender={10}
      // A key waits for the rows that are being drawn.
      maxToRenderPerBatch={3}
      keyboardShouldPersistTaps="handled"
      style={styles.list}
      contentContainerStyle={[styles.content, { paddingBottom: keyboardHeight + 16 }]}
    />
  );
});

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: 'white' },
  content: { paddingHorizontal: 16 },
  title: { marginTop: 16, marginBottom: 6 },
});
