import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { StyleSheet } from 'react-native';
import { useDesign } from '../design/useDesign';
import { getElevationStyle } from '../elevation/elevation';
import { ITEM_HEIGHT } from './LessonListItem';
import { LessonListSection } from './LessonListSection';

interface LessonCardListProps {
  readonly lessons: readonly JoinedLesson[];
  readonly elevation: number;
}

/** A few lessons, each row on a white card of its own. */
export function LessonCardList({ lessons, elevation }: LessonCardListProps) {
  const { mainColor } = useDesign();
  return (
    <LessonListSection
      lessons={lessons}
      mainColor={mainColor}
      itemStyle={[styles.card, getElevationStyle(elevation)]}
      noBottomBorder
      hideExpandButton
    />
  );
}

const styles = StyleSheet.create({
  card: {
    height: ITEM_HEIGHT + 12,
    marginVertical: 4,
    padding: 6,
    borderRadius: 5,
    backgroundColor: 'white',
  },
});
