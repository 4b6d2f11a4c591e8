import { isLargeScreen } from '@meridane/core/context/layout';
import { chapterHasAnyContent } from '@meridane/core/lessons/chapterCompletion';
import { getFirstUncompleteChapterIndex } from '@meridane/core/lessons/completion';
import { nbQuestions } from '@meridane/core/lessons/content/chapterQuizzes';
import { chaptersOf } from '@meridane/core/lessons/content/pages';
import type { RootState } from '@meridane/core/state/rootState';
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import * as Animatable from '../../components/animation/animatable';
import { CLIPPED } from '../../components/layout/clipped';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { RestWhenCovered } from '../../components/state/RestWhenCovered';
import { openChapter } from './chapter/steps';
import { LessonHeader } from './header/LessonHeader';
import { getPlayedLesson, type LessonPlay, useLessonPlay } from './playedLesson';
import { ChapterCarousel } from './summary/ChapterCarousel';

/** The chapter that opens in the summary's place: on a large screen, and where there is only one. */
function getChapterInstead(state: RootState, play: LessonPlay): number | undefined {
  const { lesson, lessonActive } = getPlayedLesson(state, play) ?? {};
  const chapters = chaptersOf(lesson);
  if (chapters.length > 1 && !isLargeScreen(state)) return undefined;
  const first = getFirstUncompleteChapterIndex(lesson, lessonActive);
  const index = first < 0 ? chapters.length - 1 : first;
  // An empty chapter does not open, and would leave the page blank.
  const opens = chapterHasAnyContent(chapters[index]) || nbQuestions(chapters[index], lessonActive) > 0;
  return opens ? index : undefined;
}

/** The chapters of a lesson, on a phone. */
export const LessonSummary = () => (
  <RestWhenCovered>
    <SummaryOrChapter />
  </RestWhenCovered>
);

function SummaryOrChapter() {
  const dispatch = useAppDispatch();
  const play = useLessonPlay();
  const isFocused = useIsFocused();
  const instead = useAppSelector((state) => getChapterInstead(state, play));
  useEffect(() => {
    if (!isFocused || instead === undefined) return;
    // Not at once: a navigator that mounts together with this page then writes its first state over the move.
    const timer = setTimeout(() => dispatch(openChapter(play, instead)));
    return () => clearTimeout(timer);
  }, [dispatch, play, isFocused, instead]);
  if (instead !== undefined) return null;
  return (
    <Animatable.View mounted animation="fadeIn" duration={1000} style={styles.page}>
      <LessonHeader isSummary />
      <ChapterCarousel />
    </Animatable.View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, ...CLIPPED } });
