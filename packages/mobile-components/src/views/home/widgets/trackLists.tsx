import { haveSameEntries } from '@meridane/core/common/collection';
import { canShowLoader } from '@meridane/core/common/loader';
import { hasFetchMainLessons, isLoadingMainLessons } from '@meridane/core/lessons/loading';
import { getOpenLessonsByTrack } from '@meridane/core/lessons/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import {
  getTracksWithContent,
  hasEnabledTracks,
  hasFetchTracks,
  isLoadingTracks,
} from '@meridane/core/tracks/selectors';
import { StyleSheet, View } from 'react-native';
import { createNumberArray, getItemMarginStyle } from '../../../components/cards/grid';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useInstalments } from '../../../components/lists/useInstalments';
import { LoadingSpinner } from '../../../components/progress/LoadingSpinner';
import { useAppSelector } from '../../../components/state/hooks';
import { TrackGrid } from '../../../components/tracks/TrackGrid';
import { TrackItemLarge } from '../../../components/tracks/TrackItemLarge';
import { TrackItemLargeLoader } from '../../../components/tracks/TrackItemLargeLoader';
import { getTrackLayout } from './trackLayout';
import { WidgetTitle } from './WidgetTitle';
import type { WideWidgetProps, WidgetProps } from './widget';

const CARDS_PER_FRAME = 12;
const LINES_LOADING = 2;

/** The tracks to draw by now, and what their cards count. */
function useTracks() {
  const all = useAppSelector(getTracksWithContent, haveSameEntries);
  const openLessons = useAppSelector(getOpenLessonsByTrack, haveSameEntries);
  const drawn = useInstalments(all.length, CARDS_PER_FRAME, CARDS_PER_FRAME);
  return { tracks: all.slice(0, drawn), openLessons };
}

/** At the first login the tracks are there before their lessons. */
function areTracksAwaited(state: RootState): boolean {
  const hasTracks = hasEnabledTracks(state);
  return canShowLoader({
    data: getTracksWithContent(state),
    hasFetch: hasFetchTracks(state) && (!hasTracks || hasFetchMainLessons(state)),
    isLoading: isLoadingTracks(state) || (hasTracks && isLoadingMainLessons(state)),
  });
}

/** The learner's tracks in the two columns of a phone. */
export function TrackListWidget({ design, containerStyle }: WidgetProps) {
  const t = useTranslation();
  const tracks = useTracks();
  const isLoading = useAppSelector(areTracksAwaited);
  if (!isLoading) return <TrackGrid {...tracks} design={design} style={containerStyle} />;
  return (
    <View style={containerStyle}>
      <WidgetTitle title={t('global-user:tracks_plural')} barColor={design.mainColor} />
      <LoadingSpinner loaderColor={design.mainColor} />
    </View>
  );
}

/** The learner's tracks as large cards, four to six in a line. */
export function TrackLargeListWidget({ design, containerStyle, containerWidth }: WideWidgetProps) {
  const t = useTranslation();
  const { tracks, openLessons } = useTracks();
  const isLoading = useAppSelector(areTracksAwaited);
  const layout = getTrackLayout(containerWidth);
  if (!layout || (!isLoading && tracks.length === 0)) return null;

  const nbrOfItems = isLoading ? LINES_LOADING * layout.itemNbrPerLine : tracks.length;
  const marginsOf = (itemIdx: number) => getItemMarginStyle({ ...layout, itemIdx, nbrOfItems });
  return (
    <View style={containerStyle}>
      <WidgetTitle title={t('global-user:widgets.track.title')} barColor={design.mainColor} />
      <View style={styles.cards}>
        {isLoading
          ? createNumberArray(nbrOfItems).map((index) => (
              <TrackItemLargeLoader key={index} size={layout.size} containerStyle={marginsOf(index)} />
            ))
          : tracks.map((track, index) => (
              <TrackItemLarge
                key={track._id}
                track={track}
                openLessons={openLessons}
                design={design}
                size={layout.size}
                style={marginsOf(index)}
              />
            ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // A line is exactly full: a rounding must not push its last card into the next one.
  cards: { flexDirection: 'row', flexWrap: 'wrap', marginRight: -2 },
});
