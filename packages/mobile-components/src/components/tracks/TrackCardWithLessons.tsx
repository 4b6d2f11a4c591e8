import { haveSameEntries } from '@meridane/core/common/collection';
import { filterAchieved, filterFromTrack } from '@meridane/core/lessons/lists/filters';
import { getVisibleLessons } from '@meridane/core/lessons/selectors';
import { useAppSelector } from '../state/hooks';
import { TrackWithLessons, type TrackWithLessonsProps } from './TrackWithLessons';

/** A track with the lessons that the learner has still to achieve in it. */
export function TrackCardWithLessons(props: Omit<TrackWithLessonsProps, 'remaining'>) {
  const trackId = props.track._id;
  const remaining = useAppSelector(
    (state) => filterFromTrack(filterAchieved(getVisibleLessons(state)), trackId),
    haveSameEntries,
  );
  return <TrackWithLessons {...props} remaining={remaining} />;
}
