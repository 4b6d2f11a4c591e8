import { tinted } from '@meridane/core/design/mixing';
import { getFirstUncompleteChapterIndex } from '@meridane/core/lessons/completion';
import { nbQuestions } from '@meridane/core/lessons/content/chapterQuizzes';
import { getNotionTitle } from '@meridane/core/lessons/content/pages';
import { FlatList, StyleSheet, useWindowDimensions } from 'react-native';
import { PAGE_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { Page } from '../../../components/frames/Page';
import { useLowScreen } from '../../../components/layout/useLowScreen';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { openChapter } from '../chapter/steps';
import { resultOf } from '../chapterParts/result';
import { chapterKey, useScrollToChapter } from '../chapterParts/useScrollToChapter';
import { useLessonPlay, usePlayedLesson } from '../playedLesson';
import { CARD_MARGIN, ChapterCard } from './ChapterCard';
import { LessonSummaryToolbar } from './LessonSummaryToolbar';

/** The lesson's title, a card for each chapter, and the button that leads on. */
export function ChapterCarousel() {
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const play = useLessonPlay();
  const { lesson, lessonActive } = usePlayedLesson();
  const list = useScrollToChapter(getFirstUncompleteChapterIndex(lesson, lessonActive), 125);
  const width = Math.min(330, 0.7 * useWindowDimensions().width);
  const isLow = useLowScreen();
  const length = width + 2 * CARD_MARGIN;
  const open = (index: number) => dispatch(openChapter(play, index));
  return (
    <Page color={tinted(PAGE_COLOR, mainColor, 0.06)} style={[styles.area, isLow && styles.lowArea]}>
      <Text accessibilityRole="header" style={[styles.title, { color: mainColor }]}>
        {lesson.title}
      </Text>
      <FlatList
        ref={list}
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        initialNumToRender={3}
        maxToRenderPerBatch={5}
        data={lesson.chapters}
        keyExtractor={chapterKey}
        getItemLayout={(_, index) => ({ index, length, offset: index * length })}
        style={styles.list}
        renderItem={({ item: chapter, index }) => (
          <ChapterCard
            chapter={chapter}
            idx={index}
            title={getNotionTitle(lesson, index) ?? ''}
            result={resultOf(chapter, lessonActive)}
            questionCount={nbQuestions(chapter, lessonActive)}
            isLessonAchieved={!!lesson.lessonAchieved}
            width={width}
            onPress={open}
          />
        )}
      />
      <LessonSummaryToolbar />
    </Page>
  );
}

const styles = StyleSheet.create({
  area: { paddingVertical: 24 },
  lowArea: { paddingVertical: 8 },
  title: { paddingHorizontal: 32, fontSize: 18, fontWeight: 'bold', textAlign: 'center' },
  list: { flex: 1 },
});
