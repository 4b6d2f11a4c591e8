import { filterFromTrack } from '@meridane/core/lessons/lists/filters';
import { sortLessonsByRank } from '@meridane/core/lessons/lists/order';
import { getPrivateLessonsWithProgress } from '@meridane/core/lessons/selectors';
import { getIntroductionTrackToFollow, isIntroductionUnknown } from '@meridane/core/tracks/introduction';
import type { TrackRecord } from '@meridane/core/tracks/records';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { LoadingSpinner } from '../../components/progress/LoadingSpinner';
import { useAppSelector } from '../../components/state/hooks';
import { LessonStartPage } from '../lessonStart/LessonStartPage';
import { TrackHeader } from './track/TrackHeader';
import { TrackLessonList } from './track/TrackLessonList';

/** A compulsory track, with no way out but through its lessons. */
function IntroductionTrackScreen({ track }: { readonly track: TrackRecord }) {
  const design = useDesign();
  const lessons = useAppSelector((state) =>
    sortLessonsByRank(filterFromTrack(getPrivateLessonsWithProgress(state), track._id), track),
  );
  if (lessons.length === 1) return <LessonStartPage lessonId={lessons[0]._id} disableGoBack />;
  return (
    <View style={styles.page}>
      <TrackHeader group={track} design={design} availableLessons={lessons} disableNavigation />
      <TrackLessonList track={track} availableLessons={lessons} design={design} />
    </View>
  );
}

/** Shows its children, the home, once the learner has been through the compulsory introduction tracks. */
export function IntroductionTrackGate({ children }: { readonly children: ReactNode }) {
  const { mainColor } = useDesign();
  const isWaiting = useAppSelector(isIntroductionUnknown);
  const track = useAppSelector(getIntroductionTrackToFollow);
  if (isWaiting)
    return <LoadingSpinner loaderSize={65} loaderColor={mainColor} containerStyle={styles.page} />;
  return track ? <IntroductionTrackScreen key={track._id} track={track} /> : children;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
