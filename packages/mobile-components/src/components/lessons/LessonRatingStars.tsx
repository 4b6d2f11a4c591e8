import { getLessonRating } from '@meridane/core/lessons/lists/ratings';
import type { LessonRecord } from '@meridane/core/lessons/records';
import type { LessonActivity } from '@meridane/core/progress/records';
import type { StyleProp, ViewStyle } from 'react-native';
import { StarRating } from '../cards/StarRating';

interface LessonRatingStarsProps {
  readonly lesson: LessonRecord;
  readonly lessonActivity?: LessonActivity | null;
  readonly mainColor?: string;
  /** Of one star. */
  readonly size?: number;
  readonly disabled?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly starStyle?: StyleProp<ViewStyle>;
}

/** How learners rate a lesson. */
export const LessonRatingStars = ({
  lesson,
  lessonActivity,
  mainColor,
  size = 20,
  ...props
}: LessonRatingStarsProps) => (
  <StarRating
    {...props}
    rating={getLessonRating(lesson, lessonActivity)}
    starSize={size}
    fullStarColor={mainColor}
  />
);
