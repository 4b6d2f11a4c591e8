import { halfLuminance } from '@meridane/core/design/mixing';
import type { Design } from '@meridane/core/design/records';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { updateQuestionStartTimeStamp } from '@meridane/core/progress/replies';
import { isAchieved } from '@meridane/core/progress/score';
import { getAnswer, isQuestionAnswered, NO_REPLY } from '@meridane/core/quizzes/answers';
import { hasManyLife } from '@meridane/core/quizzes/quiz';
import {
  type AnswerValue,
  QUIZZ_NAMES,
  type QuestionRecord,
  type QuizRecord,
} from '@meridane/core/quizzes/records';
import { asksForOpinion, isQuestionNeutral } from '@meridane/core/quizzes/validation';
import { speak } from '@meridane/platform/speech';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { useGround } from '../device/ground';
import { useTranslation } from '../i18n/useTranslation';
import { useAppDispatch } from '../state/hooks';
import { QuestionTimerBar } from './bar/QuestionTimerBar';
import { QuizzBottomBar } from './bar/QuizzBottomBar';
import { QuestionAnswerInput } from './QuestionAnswerInput';
import { QuestionFeedback } from './QuestionFeedback';
import { type InputProps, type Selection, selectionOf, selectionValues } from './questionType';
import { validatesItself } from './questionTypes';

export interface QuestionViewProps {
  readonly question: QuestionRecord;
  readonly quizz?: QuizRecord | null;
  /** The quiz's questions in play, and the place of this one among them. */
  readonly questions?: readonly QuestionRecord[] | null;
  readonly index?: number;
  /** The question is the one on screen. A view that stands alone leaves it out: it is active, and has no timer. */
  readonly isActiveIndex?: boolean;
  readonly isEntryQuizz?: boolean;
  readonly lesson?: Pick<JoinedLesson, 'lessonActive' | 'lessonAchieved'> | null;
  readonly lessonActive?: ActiveLesson | null;
  readonly design: Design;
  readonly isFullScreen?: boolean;
  readonly livesLeft?: number;
  /** The holder records the answer. */
  readonly onValidate?: (question: QuestionRecord, values: readonly AnswerValue[]) => void;
  readonly onNext?: () => void;
  /** It is not noted when the question was shown. */
  readonly isDisplayOnly?: boolean;
  readonly hideFeedback?: boolean;
}

/** One question with its timer, input, bar and feedback. For another try its holder creates it anew. */
export const QuestionView = memo(function QuestionView({
  question,
  quizz,
  questions,
  index,
  isActiveIndex,
  isEntryQuizz,
  lesson,
  lessonActive,
  design,
  isFullScreen,
  livesLeft,
  onValidate,
  onNext,
  isDisplayOnly,
  hideFeedback,
}: QuestionViewProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // The holder may take its time to record: meanwhile the question only looks unanswered.
  const hasValidated = useRef(false);

  const isActive = isActiveIndex ?? true;
  const answer = getAnswer(lessonActive, question._id);
  const [selectedChoices, setSelectedChoices] = useState(() => selectionOf(answer));
  const isAnswered = isQuestionAnswered(answer);
  const isNeutral = isQuestionNeutral(question);
  const hasButton = !validatesItself(question);
  const hasLives = hasManyLife(quizz);
  const count = questions?.length ?? 0;
  const hasBottomBar = (isNeutral || !isAnswered) && (hasButton || hasLives || count > 1);
  const hasFeedback = !isNeutral && isAnswered && !hideFeedback;

  const { mainColor } = design;
  useGround({ bottom: isActive ? (hasBottomBar ? halfLuminance(mainColor) : mainColor) : undefined });

  useEffect(() => {
    if (!isActive || isDisplayOnly || !lessonActive || !question._id) return;
    const quizName = isEntryQuizz ? QUIZZ_NAMES.BEFORE : QUIZZ_NAMES.AFTER;
    dispatch(updateQuestionStartTimeStamp(lessonActive, question._id, quizName));
  }, [dispatch, isActive, isDisplayOnly, isEntryQuizz, lessonActive, question._id]);

  const validate = (selection: Selection) => {
    if (selection.length === 0 || hasFeedback) return;
    hasValidated.current = true;
    onValidate?.(question, selectionValues(selection));
  };
  const select: InputProps['onChoiceSelected'] = useSteadyHandler((items, options) => {
    // In a room a judged answer stands there until the others have given theirs.
    if (hideFeedback && isAnswered && !asksForOpinion(question)) return;
    setSelectedChoices(items);
    if (options?.withValidation) validate(items);
  });
  const timeOut = () => {
    if (isAnswered || hasValidated.current) return;
    speak(t('global-user:quizz.timeUp'));
    onValidate?.(question, NO_REPLY);
  };

  return (
    <View style={[styles.view, { backgroundColor: design.mainColor }]}>
      {!!question.maxDelay && isActiveIndex && !hasFeedback && (
        <QuestionTimerBar maxDelay={question.maxDelay} onAnimationCompleted={timeOut} />
      )}
      <QuestionAnswerInput
        question={question}
        design={design}
        onChoiceSelected={select}
        selectedChoices={selectedChoices}
        hideInstruction={!!lesson?.lessonAchieved || isNeutral}
        hasBottomBar={hasBottomBar}
        // An answered input may show the solution, which is held back together with the feedback.
        questionIsAnswered={isAnswered && !hideFeedback}
        isActiveIndex={isActive}
        isFullScreen={isFullScreen}
        feedbackIsVisible={hasFeedback}
      />
      {hasBottomBar && (
        <QuizzBottomBar
          design={design}
          isQuizzWithLives={hasLives}
          nbrOfLivesLeft={livesLeft}
          currentQuestionIndex={index}
          nbrOfQuestions={count}
          disabled={selectedChoices.length === 0}
          onValidateAnswer={() => validate(selectedChoices)}
          hideValidationBtn={!hasButton}
        />
      )}
      {hasFeedback && (
        <QuestionFeedback
          question={question}
          answer={answer}
          lesson={lesson}
          lessonActive={lessonActive}
          design={design}
          isActiveIndex={isActive}
          onNext={onNext}
        />
      )}
    </View>
  );
}, showsTheSame);

/** Lesson and record are new objects after every answer in the quiz, while little of them concerns one question. */
const concernOf = ({ lesson, lessonActive, questions, ...others }: QuestionViewProps) => ({
  ...others,
  count: questions?.length,
  lessonAchieved: !!lesson?.lessonAchieved,
  isReview: isAchieved(lesson, lessonActive),
  lessonId: lessonActive?._lessonId,
  battleId: lessonActive?.battleId,
  values: JSON.stringify(getAnswer(lessonActive, others.question._id)?.values ?? null),
});

function showsTheSame(before: QuestionViewProps, after: QuestionViewProps): boolean {
  return shallowEqual(concernOf(before), concernOf(after));
}

const styles = StyleSheet.create({ view: { flex: 1, overflow: 'hidden' } });
