/*
 * Lays out the start tab of a standard lesson and works out what still locks it. The two lock
 * flags are computed here and handed down, so the body's explanation and the buttons agree. The
 * content scrolls, and the place of the buttons depends on the height of the screen.
 */
import { activeLessonSelector } from '@meridane/core/lessons/learnerRecords';
import { isBattle } from '@meridane/core/lessons/traits';
import {
  isCompletionActivatedLesson,
  lessonNeedCodeActivation,
  lessonNeedCompletionActivation,
} from '@meridane/core/lessons/visibility';
import { StyleSheet, View } from 'react-native';
import { ReadingScroller } from '../../../components/layout/ReadingScroller';
import { useLowScreen } from '../../../components/layout/useLowScreen';
import { useAppSelector } from '../../../components/state/hooks';
import { type LessonProps, LessonStars, LessonTitle } from '../card/LessonHeading';
import { BattleBanner, LessonDetailsRow } from './details';
import { LessonStartBody } from './LessonStartBody';
import { LessonStartButtons } from './LessonStartButtons';

/** What the lesson is about, and the ways into it. */
export function LessonStartCapsuleTab({ lesson }: LessonProps) {
  const needsCode = lessonNeedCodeActivation(lesson, lesson.lessonActive);
  // The learner's records are consulted just for lessons that are activated by completion. For any
  // other lesson the result is false at once.
  const needsCompletion = useAppSelector(
    (state) =>
      isCompletionActivatedLesson(lesson) &&
      lessonNeedCompletionActivation(lesson, activeLessonSelector(state)),
  );
  const isLow = useLowScreen();
  // Missing prerequisites leave no button at all. A missing code doesn't, since the scan button is
  // the way to enter one.
  const buttons = !needsCompletion && <LessonStartButtons lesson={lesson} needsCode={needsCode} />;
  // The two `isLow` tests exclude each other, so the buttons appear once: inside the scroller on a
  // low screen, where a fixed column would take room from the text, and below it otherwise.
  return (
    <View style={styles.tab}>
      <ReadingScroller bounces={false} contentContainerStyle={styles.content}>
        <LessonDetailsRow lesson={lesson} />
        {isBattle(lesson) && <BattleBanner />}
        <LessonTitle lesson={lesson} />
        <LessonStars lesson={lesson} />
        <LessonStartBody lesson={lesson} needsCode={needsCode} needsCompletion={needsCompletion} />
        {isLow && buttons}
      </ReadingScroller>
      {!isLow && buttons}
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: 20, paddingTop: 16, gap: 10 },
});
