import { canShowLoader } from '@meridane/core/common/loader';
import { selectChosenCategory } from '@meridane/core/filters/selectors';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { getAllFilteredLessons } from '@meridane/core/lessons/lists/filteredLists';
import { countOpenLessonsByTrack } from '@meridane/core/lessons/lists/filters';
import { FILTER_KEYS } from '@meridane/core/lessons/lists/filterVocabulary';
import { getTipsFromCategory } from '@meridane/core/tips/lists';
import { getFilteredTips, getTips, hasFetchTips, isLoadingTips } from '@meridane/core/tips/selectors';
import { getTracksFromCategory } from '@meridane/core/tracks/lists';
import { getAllAvailableTracks, hasFetchTracks, isLoadingTracks } from '@meridane/core/tracks/selectors';
import { StyleSheet } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonRowList } from '../../../components/lessons/LessonRowList';
import { useTopOnChange } from '../../../components/lists/useTopOnChange';
import { useAppSelector } from '../../../components/state/hooks';
import { TipsHorizontalList } from '../../../components/tips/TipsHorizontalList';
import { LessonDetailedCardListWithFilters } from '../LessonDetailedCardListWithFilters';
import { TracksAndTips } from '../TracksAndTips';
import type { ExploreViewProps } from './exploreView';
import { TracksHorizontalList } from './TracksHorizontalList';

const filterKey = FILTER_KEYS.CATALOG;

/** What both layouts show of the catalogue's filter set. */
function useSelection() {
  const category = useAppSelector((state) => selectChosenCategory(state, filterKey));
  const lessons = useAppSelector((state) => getAllFilteredLessons(state, filterKey));
  const tracks = useAppSelector((state) =>
    getTracksFromCategory(getAllAvailableTracks(state), category, true),
  );
  return { category, lessons, tracks };
}

/** Tracks, tips and lessons on phones and tablets. The tips are those of the root category. */
export function ExploreFilteredContent({ design, ...list }: ExploreViewProps) {
  const t = useTranslation();
  const { category, lessons, tracks } = useSelection();
  const tips = useAppSelector((state) => getFilteredTips(state, filterKey));
  const areTracksLoading = useAppSelector((state) =>
    canShowLoader({ data: tracks, hasFetch: hasFetchTracks(state), isLoading: isLoadingTracks(state) }),
  );
  const areTipsLoading = useAppSelector((state) =>
    canShowLoader({ data: tips, hasFetch: hasFetchTips(state), isLoading: isLoadingTips(state) }),
  );
  return (
    <LessonDetailedCardListWithFilters
      {...list}
      filterKey={filterKey}
      title={t('global-user:allLessons')}
      lessons={lessons}
      design={design}
      header={
        <TracksAndTips
          tracks={tracks}
          lessons={lessons}
          tips={tips}
          areTracksLoading={areTracksLoading}
          areTipsLoading={areTipsLoading}
          categoryId={category?._id}
          design={design}
        />
      }
    />
  );
}

/** The same on a desktop, where the tips too follow a sub-category. */
export function ExploreFilteredContentLarge({ design, ...list }: ExploreViewProps) {
  const t = useTranslation();
  const { category, lessons, tracks } = useSelection();
  const tips = useAppSelector((state) => getTipsFromCategory(getTips(state), category, true));
  const ref = useTopOnChange<JoinedLesson>(category?._id);
  return (
    <LessonRowList
      {...list}
      ref={ref}
      title={t('global-user:allLessons')}
      lessons={lessons}
      mainColor={design.mainColor}
      header={
        <>
          <TracksHorizontalList
            tracks={tracks}
            openLessons={countOpenLessonsByTrack(lessons)}
            design={design}
            containerStyle={styles.block}
          />
          <TipsHorizontalList
            tips={tips}
            title={t('global-user:tips.title')}
            design={design}
            windowSize={3}
            containerStyle={styles.block}
          />
        </>
      }
    />
  );
}

const styles = StyleSheet.create({ block: { marginVertical: 12 } });
