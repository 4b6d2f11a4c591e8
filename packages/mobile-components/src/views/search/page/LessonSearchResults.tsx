import { isDesktop } from '@meridane/core/context/layout';
import type { Design } from '@meridane/core/design/records';
import { getChosenCategoryId } from '@meridane/core/filters/selectors';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { FILTER_KEYS } from '@meridane/core/lessons/lists/filterVocabulary';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { SidebarLayout } from '../../../components/frames/SidebarLayout';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonRowList } from '../../../components/lessons/LessonRowList';
import { useInstalments } from '../../../components/lists/useInstalments';
import { useTopOnChange } from '../../../components/lists/useTopOnChange';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { TipsHorizontalList } from '../../../components/tips/TipsHorizontalList';
import { TrackGrid } from '../../../components/tracks/TrackGrid';
import { LessonsSidebar } from '../../catalog/CatalogFiltersSidebar';
import { LessonDetailedCardListWithFilters } from '../../catalog/LessonDetailedCardListWithFilters';
import { TracksAndTips } from '../../catalog/TracksAndTips';
import { useMatches } from './matches';

interface ResultsProps {
  readonly searchText: string;
  readonly design: Design;
}

const filterKey = FILTER_KEYS.SEARCH;

function NoResults() {
  const t = useTranslation();
  return (
    <Text aria-live="polite" style={styles.nothing}>
      {t('global-user:search.noResults')}
    </Text>
  );
}

/** Tracks, tips and lessons below each other, on phones. */
export const LessonSearchResults = memo(function LessonSearchResults({ searchText, design }: ResultsProps) {
  const t = useTranslation();
  const { lessons, tracks, tips, lessonsOfTracks, isEmpty } = useMatches(searchText);
  const ref = useTopOnChange<JoinedLesson>(searchText);
  // Without a text all tracks are there, and a header draws all that it holds.
  const nbTracksDrawn = useInstalments(tracks.length, 8, 8);
  if (isEmpty) return <NoResults />;
  return (
    <LessonRowList
      ref={ref}
      testID="search.results"
      title={t('global-user:allLessons')}
      lessons={lessons}
      mainColor={design.mainColor}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.rows}
      header={
        <>
          <TrackGrid
            tracks={tracks.slice(0, nbTracksDrawn)}
            lessons={lessonsOfTracks}
            design={design}
            style={styles.block}
          />
          <TipsHorizontalList
            tips={tips}
            title={t('global-user:tips.title')}
            design={design}
            initialNumToRender={4}
            windowSize={3}
            keyboardShouldPersistTaps="handled"
            containerStyle={styles.block}
          />
        </>
      }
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
  nothing: {
    width: 300,
    alignSelf: 'center',
    marginTop: 80,
    fontSize: 16,
    lineHeight: 22,
    textAlign: 'center',
    color: SECONDARY_TEXT_COLOR,
  },
  rows: { paddingHorizontal: 16, paddingVertical: 6 },
  block: { marginTop: 12 },
  white: { backgroundColor: 'white' },
  cards: { paddingHorizontal: 30, paddingVertical: 20 },
});
