/*
 * Lists the chapters of the played lesson in a card, with the lesson's picture overlapping the
 * card's top edge. Two positions are at work: currentChapterIdx decides which row is highlighted,
 * while the first unfinished chapter decides where the list scrolls. A press on a row dispatches
 * openChapter with that row's index.
 */
import { sumOf } from '@meridane/core/common/sum';
import { getFirstUncompleteChapterIndex } from '@meridane/core/lessons/completion';
import { chaptersOf, getNotionTitle } from '@meridane/core/lessons/content/pages';
import { FlatList, StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { LAYERS } from '../../../components/design/layers';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { openChapter } from '../chapter/steps';
import { resultOf } from '../chapterParts/result';
import { chapterKey, useScrollToChapter } from '../chapterParts/useScrollToChapter';
import { useLessonPlay, usePlayedLesson } from '../playedLesson';
import { ChapterListItem, rowHeight } from './ChapterListItem';
import { LessonImage } from './LessonImage';

/** The lesson's picture and title over a row for each chapter: the summary of large screens. */
export function VerticalChapterList({ currentChapterIdx }: { readonly currentChapterIdx: number }) {
  const dispatch = useAppDispatch();
  const play = useLessonPlay();
  const { lesson, lessonActive } = usePlayedLesson();
  const chapters = chaptersOf(lesson);
  // The hook scrolls only to an index above 0, so the list stays put if the first chapter is the
  // unfinished one or if the search gives -1. When a chapter gets finished the index changes and
  // the list moves along.
  const list = useScrollToChapter(getFirstUncompleteChapterIndex(lesson, lessonActive));
  const open = (index: number) => dispatch(openChapter(play, index));
  // getItemLayout lets scrollToIndex reach rows that are not rendered yet, which matters because
  // only 12 are drawn at first. The offset is the sum of the heights before the row: with rows of
  // 80, 105 and 80, the one at index 2 has length 80 and offset 185.
  return (
    <View style={styles.column}>
      <View style={styles.picture}>
        <LessonImage images={lesson.images} firstChapter={chapters[0]} style={styles.rounded} />
      </View>
      <View style={styles.card}>
        <View style={styles.header}>
          <Text accessibilityRole="header" style={styles.title}>
            {lesson.title}
          </Text>
        </View>
        <FlatList
          ref={list}
          initialNumToRender={12}
          maxToRenderPerBatch={12}
          data={chapters}
          keyExtractor={chapterKey}
          getItemLayout={(_, index) => ({
            index,
            length: rowHeight(chapters[index]),
            offset: sumOf(chapters.slice(0, index), rowHeight),
          })}
          style={styles.list}
          renderItem={({ item: chapter, index }) => (
            <ChapterListItem
              chapter={chapter}
              idx={index}
              title={getNotionTitle(lesson, index) ?? ''}
              result={resultOf(chapter, lessonActive)}
              isCurrent={index === currentChapterIdx}
              onPress={open}
            />
          )}
        />
      </View>
    </View>
  );
}

/**
 * Half of it lies above the card and half over the card's header. The card starts 93 down and the
 * header pads another 93, so the title begins at 186, just below the picture. All three values
 * must come from this constant.
 */
const PICTURE = 186;

/**
 * The picture is out of the flow and raised above the card, which comes later in the tree and
 * would otherwise cover its lower half. With pointerEvents at none it takes no touches from what
 * lies beneath.
 */
const styles = StyleSheet.create({
  column: { flex: 1 },
  picture: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    width: PICTURE,
    height: PICTURE,
    borderRadius: 8,
    backgroundColor: 'white',
    pointerEvents: 'none',
    zIndex: LAYERS.raised,
    ...ELEVATION_STYLES.lvl5,
  },
  rounded: { borderRadius: 8 },
  card: {
    flex: 1,
    margin: 4,
    marginTop: PICTURE / 2,
    borderRadius: 10,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl4,
  },
  header: { paddingTop: PICTURE / 2, borderBottomWidth: 1, borderBottomColor: '#e0e0e0' },
  title: { padding: 10, fontSize: 16, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  list: { flex: 1, borderBottomLeftRadius: 10, borderBottomRightRadius: 10 },
});
