import { portions } from '@meridane/core/common/portions';
import { isDesktop } from '@meridane/core/context/layout';
import type { Design } from '@meridane/core/design/records';
import { getChosenCategoryId } from '@meridane/core/filters/selectors';
import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { countOpenLessonsByTrack } from '@meridane/core/lessons/lists/filters';
import { FILTER_KEYS } from '@meridane/core/lessons/lists/filterVocabulary';
import type { TrackRecord } from '@meridane/core/tracks/records';
import { memo } from 'react';
import type { ListRenderItem } from 'react-native';
import { StyleSheet } from 'react-native';
import { SidebarLayout } from '../../../components/frames/SidebarLayout';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonListItem } from '../../../components/lessons/LessonListItem';
import { MissingLessons, NoLessons } from '../../../components/lessons/lessonList';
import { LongList } from '../../../components/lists/LongList';
import { useTopOnChange } from '../../../components/lists/useTopOnChange';
import { useAppSelector } from '../../../components/state/hooks';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { TipsHorizontalList } from '../../../components/tips/TipsHorizontalList';
import { TrackGrid } from '../../../components/tracks/TrackGrid';
import { LessonsSidebar } from '../../catalog/CatalogFiltersSidebar';
import { LessonDetailedCardListWithFilters } from '../../catalog/LessonDetailedCardListWithFilters';
import { TracksAndTips } from '../../catalog/TracksAndTips';
import { NoResults } from '../NoResults';
import { useMatches } from './matches';

interface ResultsProps {
  readonly searchText: string;
  readonly design: Design;
}

const filterKey = FILTER_KEYS.SEARCH;

/** A lesson, a line of the tracks' grid, or what stands between the two. */
type Entry = JoinedLesson | { readonly _id: string; readonly line: readonly TrackRecord[] } | 'between';

const entryKey = (entry: Entry): string => (entry === 'between' ? entry : entry._id);

/** Tracks, tips and lessons below each other, on phones. Without a text all tracks are there: they too are rows of the list. */
export const LessonSearchResults = memo(function LessonSearchResults({ searchText, design }: ResultsProps) {
  const t = useTranslation();
  const { lessons, tracks, tips, lessonsOfTracks, isEmpty } = useMatches(searchText);
  const activities = useAppSelector(getLessonsActivities);
  const ref = useTopOnChange<Entry>(searchText);
  if (isEmpty) return <NoResults />;

  const lines = portions(tracks, 2).map((line, place) => ({ _id: `tracks ${place}`, line }));
  const entries: readonly Entry[] = [...lines, 'between', ...lessons];
  const renderItem: ListRenderItem<Entry> = ({ item, index }) => {
    if (item === 'between') {
      return (
        <>
          <TipsHorizontalList
            tips={tips}
            title={t('global-user:tips.title')}
            design={design}
            initialNumToRender={4}
            windowSize={3}
            keyboardShouldPersistTaps="handled"
            containerStyle={styles.block}
          />
          <SectionTitle
            title={t('global-user:allLessons')}
            barColor={design.mainColor}
            containerStyle={styles.block}
          />
        </>
      );
    }
    if ('line' in item)
      return (
        <TrackGrid
          tracks={item.line}
          openLessons={countOpenLessonsByTrack(lessonsOfTracks)}
          design={design}
          hideTitle={index > 0}
        />
      );
    return (
      <LessonListItem
        lesson={item}
        lessonActivity={getLessonActivity(activities, item._id)}
        mainColor={design.mainColor}
        bottomBorder={item !== lessons.at(-1)}
        style={styles.row}
      />
    );
  };
  return (
    <LongList
      ref={ref}
      testID="search.results"
      data={entries}
      renderItem={renderItem}
      keyExtractor={entryKey}
      ListFooterComponent={lessons.length > 0 ? MissingLessons : NoLessons}
      initialNumToRender={10}
      // A key waits for the rows that are being drawn.
      maxToRenderPerBatch={3}
      bounces={false}
      overScrollMode="never"
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.rows}
    />
  );
});

/** The same on tablets, and beside the filters on a desktop. */
export const LessonSearchResultsLarge = memo(function LessonSearchResultsLarge({
  searchText,
  design,
}: ResultsProps) {
  const t = useTranslation();
  const hasSidebar = useAppSelector(isDesktop);
  const categoryId = useAppSelector((state) => getChosenCategoryId(state, filterKey));
  const { lessons, tracks, tips, lessonsOfTracks, isEmpty } = useMatches(searchText);
  return (
    <SidebarLayout
      design={design}
      hasColumns={hasSidebar}
      renderSidebar={() => <LessonsSidebar filterKey={filterKey} design={design} />}
    >
      {isEmpty ? (
        <NoResults />
      ) : (
        <LessonDetailedCardListWithFilters
          testID="search.results"
          filterKey={filterKey}
          title={t('global-user:allLessons')}
          lessons={lessons}
          design={design}
          keyboardShouldPersistTaps="handled"
          style={styles.white}
          contentContainerStyle={styles.cards}
          header={
            <TracksAndTips
              tracks={tracks}
              lessons={lessonsOfTracks}
              tips={tips}
              categoryId={categoryId}
              design={design}
            />
          }
        />
      )}
    </SidebarLayout>
  );
});

const styles = StyleSheet.create({
  rows: { paddingHorizontal: 16, paddingVertical: 16 },
  row: { marginVertical: 3 },
  block: { marginBottom: 10 },
  white: { backgroundColor: 'white' },
  cards: { paddingHorizontal: 30, paddingVertical: 20 },
});
