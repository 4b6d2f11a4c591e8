import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { AnswerValue, QuizAnswer } from '@meridane/core/quizzes/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { QuizzBottomBar } from './bar/QuizzBottomBar';
import { QuestionAnswerInput } from './QuestionAnswerInput';
import { QuestionFeedback } from './QuestionFeedback';
import { type InputProps, NO_SELECTION, type Selection, selectionValues } from './questionType';
import { validatesItself } from './questionTypes';

interface SingleQuestionProps extends Pick<InputProps, 'question' | 'design'> {
  readonly answer?: QuizAnswer | null;
  /** The holder records the answer. */
  readonly onAnswer: (values: readonly AnswerValue[]) => void;
  readonly onNext: () => void;
  /** Who has achieved the lesson of the question knows how to answer, and is shown the verdict at once. */
  readonly lesson?: Pick<JoinedLesson, 'lessonActive' | 'lessonAchieved'>;
  readonly style?: StyleProp<ViewStyle>;
}

/** A question outside a quiz, then its verdict. Give it the question's id as `key`: it keeps the selection. */
export function SingleQuestion({
  question,
  design,
  answer,
  onAnswer,
  onNext,
  lesson,
  style,
}: SingleQuestionProps) {
  const [selectedChoices, setSelectedChoices] = useState(NO_SELECTION);
  const hasBottomBar = !validatesItself(question);

  const validate = (selection: Selection) => {
    if (selection.length > 0 && !answer) onAnswer(selectionValues(selection));
  };
  const select: InputProps['onChoiceSelected'] = useSteadyHandler((selection, options) => {
    setSelectedChoices(selection);
    if (options?.withValidation) validate(selection);
  });
  const next = () => {
    setSelectedChoices(NO_SELECTION);
    onNext();
  };
  return (
    <View style={[styles.page, style]}>
      <QuestionAnswerInput
        {...{ question, design, selectedChoices, hasBottomBar }}
        onChoiceSelected={select}
        hideInstruction={!!lesson?.lessonAchieved}
        questionIsAnswered={!!answer}
        feedbackIsVisible={!!answer}
        isActiveIndex
      />
      {hasBottomBar && !answer && (
        <QuizzBottomBar
          design={design}
          disabled={selectedChoices.length === 0}
          onValidateAnswer={() => validate(selectedChoices)}
        />
      )}
      <QuestionFeedback
        {...{ question, design, answer, lesson }}
        lessonActive={lesson?.lessonActive}
        onNext={next}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, width: '100%', overflow: 'hidden' } });
