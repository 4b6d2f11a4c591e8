/*
 * Lists the lessons that getRelatedLessons picks from the store for the current one, as cards in a
 * scroll view. It requests nothing itself and passes an empty result on to the card list.
 */
import { getRelatedLessons } from '@meridane/core/lessons/relatedLessons';
import { ScrollView, StyleSheet } from 'react-native';
import { LessonCardList } from '../../../components/lessons/LessonCardList';
import { useAppSelector } from '../../../components/state/hooks';
import type { LessonProps } from '../card/LessonHeading';

export function LessonRecommendationTab({ lesson }: LessonProps) {
  const lessons = useAppSelector((state) => getRelatedLessons(state, lesson));
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <LessonCardList lessons={lessons} elevation={3} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { padding: 16 } });
