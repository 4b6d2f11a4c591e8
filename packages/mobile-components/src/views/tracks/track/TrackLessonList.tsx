import { isLargeScreen } from '@meridane/core/context/layout';
import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import { lessonsWithSubTrack } from '@meridane/core/lessons/lists/trackList';
import { getMissingAnyLessonsStatus } from '@meridane/core/lessons/missing';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGround } from '../../../components/device/ground';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { lessonKey, MissingLessons } from '../../../components/lessons/lessonList';
import { LongList } from '../../../components/lists/LongList';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { TrackLessonItem } from './TrackLessonItem';
import { TrackLessonsLarge } from './TrackLessonsLarge';
import type { TrackLessonsProps } from './trackPage';
import { TRACK_PAGE_COLOR } from './trackPage';

/** A track's lessons, part after part. Large screens leave the header out. */
export function TrackLessonList({
  header,
  ...props
}: TrackLessonsProps & { readonly header?: ReactElement }) {
  const t = useTranslation();
  const isLarge = useAppSelector(isLargeScreen);
  const activities = useAppSelector(getLessonsActivities);
  const { track, availableLessons, design } = props;
  const { mainColor } = design;
  const missing = useAppSelector(getMissingAnyLessonsStatus);
  useGround({ bottom: TRACK_PAGE_COLOR });
  if (availableLessons.length === 0) {
    return (
      <View style={styles.page}>
        <UnlessFailed status={missing} request={fetchAll}>
          <Text style={[styles.empty, { color: mainColor }]}>
            {t('global-user:lesson.finish.groupFinish')}
          </Text>
        </UnlessFailed>
      </View>
    );
  }
  if (isLarge) return <TrackLessonsLarge {...props} />;
  return (
    <LongList
      testID="track.lessons"
      data={lessonsWithSubTrack(availableLessons, track)}
      keyExtractor={lessonKey}
      renderItem={({ item, index }) => (
        <TrackLessonItem
          lesson={item}
          lessonActivity={getLessonActivity(activities, item._id)}
          mainColor={mainColor}
          isFirst={index === 0}
        />
      )}
      ListFooterComponent={MissingLessons}
      // As many as a phone shows of them.
      initialNumToRender={header ? 6 : 12}
      maxToRenderPerBatch={3}
      header={header}
      style={styles.page}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: TRACK_PAGE_COLOR },
  content: { paddingBottom: 12 },
  empty: {
    margin: 16,
    padding: 24,
    borderRadius: 5,
    backgroundColor: 'white',
    fontSize: 16,
    textAlign: 'center',
  },
});
