import { isEntryQuizzCompleted } from '@meridane/core/lessons/chapterCompletion';
import { getFirstUncompleteChapterIndex, getNbChapterCompleted } from '@meridane/core/lessons/completion';
import { isAchieved } from '@meridane/core/progress/score';
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { STARTING_TIME } from '../../../components/buttons/usePress';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppDispatch } from '../../../components/state/hooks';
import {
  closeLesson,
  goToEntryQuizz,
  goToLessonContent,
  goToLessonFinishSimple,
} from '../../../navigation/lessonActions';
import { LessonCommentsButton } from '../../discussions/LessonCommentsButton';
import { type PlayedLesson, useLessonPlay, usePlayedLesson } from '../playedLesson';

/** What the button says and does. Unlike a card it opens a chapter's content even when that was read. */
function wayOn({ lesson, lessonActive, challenge }: PlayedLesson, isReview: boolean, navigation: object) {
  const isDone = isAchieved(lesson, lessonActive);
  if (isDone && isReview) return { name: 'close', go: closeLesson(navigation) } as const;
  const index = getFirstUncompleteChapterIndex(lesson, lessonActive);
  if (isDone || index < 0) return { name: 'finish', go: goToLessonFinishSimple(lesson, challenge) } as const;
  const open = isEntryQuizzCompleted(lesson.chapters?.[index], lessonActive)
    ? goToLessonContent
    : goToEntryQuizz;
  const name = getNbChapterCompleted(lesson, lessonActive) > 0 ? 'continue' : 'start';
  return { name, go: open(lesson, index, challenge, lessonActive) } as const;
}

export function LessonSummaryToolbar() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText } = useDesign();
  const played = usePlayedLesson();
  const { name, go } = wayOn(played, useLessonPlay().isReview, useNavigation());
  return (
    <View style={styles.toolbar}>
      <ActionButton
        text={t(`global-user:lesson.chapter.button.${name}`)}
        textColor={mainColorText}
        bgColor={mainColor}
        debounceTime={STARTING_TIME}
        onPress={() => dispatch(go)}
        btnStyle={styles.button}
        textStyle={styles.text}
      />
      <LessonCommentsButton lesson={played.lesson} />
    </View>
  );
}

const styles = StyleSheet.create({
  toolbar: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 32 },
  button: { flex: 1, height: 46, borderRadius: 23 },
  text: { fontSize: 16, fontWeight: 'bold' },
});
