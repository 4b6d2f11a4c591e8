/*
 * Holds the title and the star rating that the start tabs share, with the props type that the
 * parts of the card build on. The title comes straight from the lesson, whereas the stars are
 * found in the store by the lesson's id.
 */
import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import type { LessonWithCategory } from '@meridane/core/lessons/joinedLesson';
import { StyleSheet } from 'react-native';
import { StarRating } from '../../../components/cards/StarRating';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

/** What every part of the card takes. */
export interface LessonProps {
  readonly lesson: LessonWithCategory;
}

export const LessonTitle = ({ lesson }: LessonProps) => (
  <Text accessibilityRole="header" style={styles.title}>
    {lesson.title}
  </Text>
);

/** Empty until the lesson's activity is known. */
export function LessonStars({ lesson }: LessonProps) {
  const { mainColor } = useDesign();
  // Takes just the rating out of the activity. The optional chaining yields undefined for a lesson
  // without one, and `StarRating` gets that as it is.
  const rating = useAppSelector(
    (state) => getLessonActivity(getLessonsActivities(state), lesson._id)?.rating,
  );
  // `disabled` because the stars here show a rating and don't collect one.
  return (
    <StarRating disabled rating={rating} starSize={15} fullStarColor={mainColor} starStyle={styles.star} />
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 20, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  star: { marginHorizontal: 1 },
});
