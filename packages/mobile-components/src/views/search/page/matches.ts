import { hasSomeFilters } from '@meridane/core/filters/selectors';
import { getAllFilteredLessons } from '@meridane/core/lessons/lists/filteredLists';
import { filterLessonByCategoriesAndTextSearch } from '@meridane/core/lessons/lists/filters';
import { FILTER_KEYS } from '@meridane/core/lessons/lists/filterVocabulary';
import { getVisibleLessons } from '@meridane/core/lessons/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import { selectTipsFromSearch } from '@meridane/core/tips/editList';
import { sortTipsByTitle } from '@meridane/core/tips/lists';
import { getFilteredTips, getTips } from '@meridane/core/tips/selectors';
import { selectTracksFromSearch } from '@meridane/core/tracks/lists';
import { getAllAvailableTracks } from '@meridane/core/tracks/selectors';
import { useAppSelector } from '../../../components/state/hooks';

const MAX_TRACKS = 8;

/** A filter set that was never touched selects no tip; a search must find them all the same. */
const getSearchableTips = (state: RootState) =>
  hasSomeFilters(state, FILTER_KEYS.SEARCH)
    ? getFilteredTips(state, FILTER_KEYS.SEARCH)
    : sortTipsByTitle(getTips(state));

/** What the search page finds for a text. The lists are sorted once; a key only narrows them. */
export function useMatches(searchText: string) {
  const allLessons = useAppSelector((state) => getAllFilteredLessons(state, FILTER_KEYS.SEARCH));
  const lessons = filterLessonByCategoriesAndTextSearch(allLessons, searchText);
  const tracks = selectTracksFromSearch(useAppSelector(getAllAvailableTracks), searchText, MAX_TRACKS);
  const tips = selectTipsFromSearch(useAppSelector(getSearchableTips), searchText);
  const lessonsOfTracks = useAppSelector(getVisibleLessons);
  return {
    lessons,
    tracks,
    tips,
    lessonsOfTracks,
    isEmpty: lessons.length + tracks.length + tips.length === 0,
  };
}
