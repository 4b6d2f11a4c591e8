/*
 * Shows a short preview of the recommended tracks, with a link to the full list when there are
 * more. Two widgets share it and differ only in the component that draws a line. As long as
 * progress is awaited a spinner stands in for the lines, and with no recommendations after that
 * the widget vanishes.
 */
import { isProgressAwaited } from '@meridane/core/lessons/missing';
import {
  filterTrackRecommendationsForPreview,
  getTrackRecommendations,
} from '@meridane/core/tracks/recommendations';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LoadingSpinner } from '../../../components/progress/LoadingSpinner';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import {
  RecommendedTrackItem,
  RecommendedTrackItemLarge,
} from '../../../components/tracks/RecommendedTrackItem';
import { goToTrackRecommendedList } from '../../../navigation/actions';
import { WidgetTitle } from './WidgetTitle';
import type { WidgetProps } from './widget';

interface RecommendedTracksProps extends WidgetProps {
  /**
   * Typed after the normal item, so any other component given here must accept the same props.
   */
  readonly Line: typeof RecommendedTrackItem;
}

/** Up to two of the tracks that the organisation recommends to the learner's groups. */
function RecommendedTracks({ design, containerStyle, Line }: RecommendedTracksProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // Selects the bare number: it is compared by value, while an array of keys would be new at each
  // call and cause a render each time.
  const count = useAppSelector((state) => Object.keys(getTrackRecommendations(state)).length);
  const previewed = useAppSelector(filterTrackRecommendationsForPreview);
  // Each says how much of it is left to do.
  const isAwaited = useAppSelector(isProgressAwaited);
  // While progress is awaited the title and spinner show even with a count of 0, so the widget can
  // still disappear afterwards.
  if (!isAwaited && count === 0) return null;
  // The link needs more tracks than the preview holds: with three tracks and two previewed it is
  // there, with two it is not.
  return (
    <View testID="home.recommended" style={containerStyle}>
      <WidgetTitle
        title={t('global-user:widgets.recommendedTracks.title')}
        barColor={design.mainColor}
        onSeeAll={count > previewed.length ? () => dispatch(goToTrackRecommendedList()) : undefined}
      />
      {isAwaited ? (
        <LoadingSpinner loaderColor={design.mainColor} />
      ) : (
        <View style={styles.lines}>
          {previewed.map((entry) => (
            <Line key={entry._trackId} recommendedTrack={entry} />
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * The line component is passed as a fixed reference. One created during render would be a new type
 * each time, and React would mount the lines anew.
 */
export const RecommendedTracksWidget = (props: WidgetProps) => (
  <RecommendedTracks {...props} Line={RecommendedTrackItem} />
);

/**
 * The same preview with the large form of the line; count, link and spinner behave alike.
 */
export const RecommendedTracksLargeWidget = (props: WidgetProps) => (
  <RecommendedTracks {...props} Line={RecommendedTrackItemLarge} />
);

// The lines bring margins of their own.
const styles = StyleSheet.create({ lines: { marginVertical: -10 } });
