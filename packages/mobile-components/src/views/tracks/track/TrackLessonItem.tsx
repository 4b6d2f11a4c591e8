import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { LessonActivity } from '@meridane/core/progress/records';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { LessonListItem } from '../../../components/lessons/LessonListItem';
import { SubtrackHeader } from './SubtrackHeader';

interface TrackLessonItemProps {
  /** As `lessonsWithSubTrack` gives it. */
  readonly lesson: JoinedLesson;
  readonly lessonActivity?: LessonActivity | null;
  readonly mainColor: string;
  /** Of the whole list. */
  readonly isFirst: boolean;
}

/** A lesson's card. Those of one part of the track make one block, under the part's name. */
export const TrackLessonItem = memo(function TrackLessonItem({ isFirst, ...row }: TrackLessonItemProps) {
  const { subTrack, firstOfTrack, lastOfTrack, nbCompletedInTrack = 0, nbTotalInTrack = 0 } = row.lesson;
  return (
    <View style={styles.line}>
      <View
        style={[
          styles.card,
          (!subTrack || firstOfTrack) && styles.top,
          (!subTrack || lastOfTrack) && styles.bottom,
          isFirst && styles.first,
        ]}
      >
        {firstOfTrack && (
          <SubtrackHeader name={subTrack?.name} nbAchieved={nbCompletedInTrack} nbTotal={nbTotalInTrack} />
        )}
        <LessonListItem {...row} style={styles.row} />
      </View>
    </View>
  );
});

const RADIUS = 5;

const styles = StyleSheet.create({
  line: { alignItems: 'center', paddingHorizontal: 10 },
  card: {
    width: '100%',
    maxWidth: 380,
    marginTop: 1,
    paddingHorizontal: 12,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl2,
  },
  top: { marginTop: 6, borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS },
  bottom: { marginBottom: 6, borderBottomLeftRadius: RADIUS, borderBottomRightRadius: RADIUS },
  first: { marginTop: 12 },
  row: { marginVertical: 3 },
});
