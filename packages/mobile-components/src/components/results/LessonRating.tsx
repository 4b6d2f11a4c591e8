import { queueLessonRating } from '@meridane/core/lessons/actions';
import { createStarRating } from '@meridane/core/lessons/sharing';
import { isLessonSucceeded } from '@meridane/core/progress/score';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StarRating } from '../cards/StarRating';
import { useDesign } from '../design/useDesign';
import { useTranslation } from '../i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../state/hooks';
import { Text } from '../text/Text';
import type { RunProps } from './runProps';

interface LessonRatingProps extends RunProps {
  readonly starSize: number;
}

/** Asks for the learner's stars, and shows none that were given earlier. It fills a `ResultBlock`. */
export function LessonRating({ lesson, lessonActive, starSize }: LessonRatingProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { secondaryColor } = useDesign();
  const userId = useAppSelector(({ userProfile }) => userProfile._id);
  const [starCount, setStarCount] = useState(0);
  const onStarRatingPress = useSteadyHandler((stars: number) => {
    setStarCount(stars);
    dispatch(queueLessonRating(createStarRating({ _id: userId }, lesson, stars)));
  });
  const color = isLessonSucceeded(lessonActive, lesson) ? secondaryColor : '#575656';
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={[styles.title, { color }]}>
        {t('global-user:lesson.rating')}
      </Text>
      <StarRating
        rating={starCount}
        starSize={starSize}
        fullStarColor={secondaryColor}
        starStyle={styles.star}
        onPress={onStarRatingPress}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flexGrow: 1, padding: 6, justifyContent: 'space-evenly' },
  title: { fontSize: 18, fontWeight: 'bold', textAlign: 'center' },
  star: { marginHorizontal: 2 },
});
