import { getMainContentWidth, getWindowDimensions } from '@meridane/core/context/layout';
import { getNotionTitle } from '@meridane/core/lessons/content/pages';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { isAchieved } from '@meridane/core/progress/score';
import { getCurrentLessonActive } from '@meridane/core/progress/selectors';
import {
  getFirstUnansweredQuizzQuestion,
  isQuizzCompleted,
  selectedQuestions,
} from '@meridane/core/quizzes/quiz';
import { QUIZZ_TYPES, type QuizName, type QuizRecord } from '@meridane/core/quizzes/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SnapCarousel } from '../../../components/carousel/SnapCarousel';
import { DiagnosticResultsCard } from '../../../components/diagnostic/DiagnosticResultsCard';
import { AnswerAnimationOverlay } from '../../../components/drawings/AnswerAnimationOverlay';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { FocusedPage } from '../../../components/layout/FocusedPage';
import { Unreachable } from '../../../components/layout/Unreachable';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { useHasFocus } from '../../../components/state/useHasFocus';
import { usePlayedLesson } from '../playedLesson';
import { QuizzQuestion } from './QuizzQuestion';
import { useVerdict } from './useVerdict';

const isCompletedDiagnostic = (quizz: QuizRecord | undefined, record: ActiveLesson): boolean =>
  quizz?.type === QUIZZ_TYPES.DIAGNOSTIC && isQuizzCompleted(quizz, record);

interface ChapterQuizzProps {
  readonly chapterIdx: number;
  readonly type: QuizName;
  /** The question to open; with 0 or none, the first that has no answer. */
  readonly questionIndex: number | undefined;
  /** The quiz has nothing more to ask. */
  readonly onNext: () => void;
}

/** One quiz of a chapter, question by question. */
export function ChapterQuizz({ chapterIdx, type, questionIndex, onNext }: ChapterQuizzProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const isFullScreen = useAppSelector(({ appContextNatif }) => !!appContextNatif.fullScreenOpen);
  const width = useAppSelector((state) => getMainContentWidth(getWindowDimensions(state), isFullScreen));
  const isFocused = useHasFocus();
  const { lesson, lessonActive } = usePlayedLesson();
  const chapter = lesson.chapters?.[chapterIdx];
  const quizz = chapter?.[type];
  const questions = selectedQuestions(quizz, lessonActive);

  const [currentIndex, setCurrentIndex] = useState(
    () => questionIndex || Math.max(0, getFirstUnansweredQuizzQuestion(quizz, lessonActive)),
  );
  const [askedFor, setAskedFor] = useState(questionIndex);
  if (questionIndex !== undefined && questionIndex !== askedFor) {
    setAskedFor(questionIndex);
    setCurrentIndex(questionIndex);
  }
  const [showDiagResults, setShowDiagResults] = useState(() => isCompletedDiagnostic(quizz, lessonActive));

  const next = useSteadyHandler(() => {
    const record = dispatch(getCurrentLessonActive(lessonActive)) ?? lessonActive;
    if (!showDiagResults && isCompletedDiagnostic(quizz, record)) return setShowDiagResults(true);
    const open = isAchieved(lesson, record) ? -1 : getFirstUnansweredQuizzQuestion(quizz, record);
    if (open < 0) onNext();
    else setCurrentIndex(open);
  });
  const { overlay, onValidate } = useVerdict(chapterIdx, type, next);

  // The server may have changed the lesson meanwhile.
  const isGone = !!lesson.chapters && !questions[currentIndex];
  useEffect(() => {
    if (isGone) next();
  }, [isGone, next]);
  if (!quizz || !(questions[currentIndex] || showDiagResults)) return null;
  return (
    <View style={styles.player}>
      <Unreachable when={showDiagResults}>
        <SnapCarousel
          items={questions}
          index={Math.min(currentIndex, questions.length - 1)}
          onSnap={setCurrentIndex}
          drawn="neighbours"
          swipeEnabled={isQuizzCompleted(quizz, lessonActive)}
          style={[styles.carousel, { width }]}
          renderItem={(question, index) => (
            <FocusedPage isInView={isFocused && index === currentIndex}>
              <QuizzQuestion
                {...{ question, index, quizz, questions, chapterIdx, type, isFullScreen, onValidate }}
                isActiveIndex={index === currentIndex}
                onNext={next}
              />
            </FocusedPage>
          )}
        />
      </Unreachable>
      {showDiagResults && (
        <DiagnosticResultsCard
          lesson={lesson}
          quizz={quizz}
          graphLabelText={t('global-user:lesson.chapter.quizz.diagnostic.graphTitleNotion', {
            notionTitle: getNotionTitle(lesson, chapterIdx) || (lesson.title ?? ''),
          })}
          onPress={next}
          style={StyleSheet.absoluteFill}
        />
      )}
      <AnswerAnimationOverlay ref={overlay} />
    </View>
  );
}

const styles = StyleSheet.create({
  player: { flex: 1 },
  carousel: { flex: 1, maxWidth: '100%', alignSelf: 'center' },
});
