import { canShowLoader } from '@meridane/core/common/loader';
import { filterFromTrack, getAchievedLessonsInLessons } from '@meridane/core/lessons/lists/filters';
import { sortLessonsByRank } from '@meridane/core/lessons/lists/order';
import { hasFetchMainLessons, isLoadingMainLessons } from '@meridane/core/lessons/loading';
import { getVisibleLessons } from '@meridane/core/lessons/selectors';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import type { TrackRecord } from '@meridane/core/tracks/records';
import { selectTrack } from '@meridane/core/tracks/selectors';
import { StyleSheet, View } from 'react-native';
import { CloseButton } from '../../components/buttons/CloseButton';
import { useDesign } from '../../components/design/useDesign';
import { UnlessFailed } from '../../components/errors/UnlessFailed';
import { useTranslation } from '../../components/i18n/useTranslation';
import { LoadingSpinner } from '../../components/progress/LoadingSpinner';
import { useAppSelector } from '../../components/state/hooks';
import { resting } from '../../components/state/RestWhenCovered';
import type { ScreenProps } from '../../navigation/screenProps';
import { TitleBar, TrackHeader } from './track/TrackHeader';
import { TrackLessonList } from './track/TrackLessonList';
import { TrackSummaryHeader } from './track/TrackSummaryHeader';

function LessonsForGroupPage({ route }: ScreenProps<'LessonsForGroup'>) {
  const track = useAppSelector((state) => selectTrack(state, route.params.groupId));
  return track ? <TrackPage track={track} /> : <NoTrack />;
}

/** A track's page. That of a track that is gone holds only the way out. */
export const LessonsForGroup = resting(LessonsForGroupPage);

function NoTrack() {
  const design = useDesign();
  return (
    <View testID="track.unknown" style={styles.page}>
      <TitleBar button={<CloseButton design={design} />} />
      <UnlessFailed status={useAppSelector(({ tracks }) => tracks.status)} request={fetchAll} />
    </View>
  );
}

function TrackPage({ track }: { readonly track: TrackRecord }) {
  const t = useTranslation();
  const design = useDesign();
  const lessons = useAppSelector((state) =>
    sortLessonsByRank(filterFromTrack(getVisibleLessons(state), track._id), track),
  );
  const nbAchieved = getAchievedLessonsInLessons(lessons).length;
  const isLoading = useAppSelector(
    (state) =>
      lessons.length === 0 &&
      canShowLoader({
        data: lessons,
        hasFetch: hasFetchMainLessons(state),
        isLoading: isLoadingMainLessons(state),
      }),
  );
  return (
    <View style={styles.page}>
      <TrackHeader group={track} design={design} availableLessons={lessons} />
      {isLoading ? (
        <LoadingSpinner
          text={t('global-user:loadingLessons')}
          loaderSize={56}
          loaderColor={design.mainColor}
          containerStyle={styles.page}
        />
      ) : (
        <TrackLessonList
          track={track}
          availableLessons={lessons}
          design={design}
          header={<TrackSummaryHeader track={track} nbAvailable={lessons.length} nbAchieved={nbAchieved} />}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
