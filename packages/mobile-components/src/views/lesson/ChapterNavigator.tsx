import { isLargeScreen } from '@meridane/core/context/layout';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { StyleSheet, View } from 'react-native';
import { CLIPPED } from '../../components/layout/clipped';
import { PageStack } from '../../components/layout/PageStack';
import { useAppSelector } from '../../components/state/hooks';
import type { ContainerProps } from '../../navigation/screenProps';
import { ChapterIndexContext } from './chapter/chapterIndex';
import { VerticalChapterList } from './chapterList/VerticalChapterList';
import { LessonHeader } from './header/LessonHeader';
import { useLessonPlay } from './playedLesson';

/** One chapter with its steps, under the lesson's header; on a large screen all chapters stand beside it. */
export function ChapterNavigator({ route, children }: ContainerProps<'LessonChapter'>) {
  const { chapterIndex } = route.params;
  const { lessonId } = useLessonPlay();
  const isFullScreen = useAppSelector(({ appContextNatif }) => !!appContextNatif.fullScreenOpen);
  const hasColumn = useAppSelector(
    (state) => isLargeScreen(state) && getLessonFromId(state, lessonId)?.chapters?.length !== 1,
  );
  return (
    <View style={styles.page}>
      {/* It has the way out, which the back button takes too: it stays, unseen. */}
      <View style={isFullScreen && styles.unseen}>
        <LessonHeader />
      </View>
      <View style={styles.row}>
        {hasColumn && !isFullScreen && (
          <View style={styles.column}>
            <VerticalChapterList currentChapterIdx={chapterIndex} />
          </View>
        )}
        <View style={styles.steps}>
          <ChapterIndexContext value={chapterIndex}>
            <PageStack screenOptions={STEP}>{children}</PageStack>
          </ChapterIndexContext>
        </View>
      </View>
    </View>
  );
}

const GROUND = '#f8f8f8';
// A swipe from the edge leaves the chapter, as the arrow does: the step before is no way back.
const STEP = { gestureEnabled: false, cardStyle: { flex: 1, backgroundColor: GROUND } };

const styles = StyleSheet.create({
  // The sparks around the points reach beyond the window.
  page: { flex: 1, ...CLIPPED },
  unseen: { display: 'none' },
  row: { flex: 1, flexDirection: 'row', backgroundColor: GROUND },
  column: { flexBasis: '33.33%', flexShrink: 1, padding: 8 },
  steps: { flexBasis: '77%', flexGrow: 1, flexShrink: 1, ...CLIPPED },
});
