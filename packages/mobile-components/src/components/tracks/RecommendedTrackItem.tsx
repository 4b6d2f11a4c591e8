/*
 * Looks up in the store the track whose id a recommendation carries, and passes it with the other
 * props to `TrackCardWithLessons`, which adds the lessons still to be achieved.
 */
import type { RecommendedTrack } from '@meridane/core/tracks/recommendations';
import { getTrackById } from '@meridane/core/tracks/selectors';
import { useAppSelector } from '../state/hooks';
import { TrackCardWithLessons } from './TrackCardWithLessons';
import type { TrackWithLessonsProps } from './TrackWithLessons';

interface RecommendedTrackItemProps extends Pick<TrackWithLessonsProps, 'isLarge' | 'style'> {
  readonly recommendedTrack: Pick<RecommendedTrack, '_trackId'>;
}

/** The line of the track that a recommendation names; nothing when that track is unknown. */
export function RecommendedTrackItem({ recommendedTrack, ...props }: RecommendedTrackItemProps) {
  const track = useAppSelector((state) => getTrackById(state, recommendedTrack._trackId));
  return track ? <TrackCardWithLessons track={track} {...props} /> : null;
}

/**
 * `isLarge` comes after the spread, so it wins even if an untyped caller passes one of its own.
 */
export const RecommendedTrackItemLarge = (props: Omit<RecommendedTrackItemProps, 'isLarge'>) => (
  <RecommendedTrackItem {...props} isLarge />
);
