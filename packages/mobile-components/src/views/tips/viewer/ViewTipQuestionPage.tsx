import type { Design } from '@meridane/core/design/records';
import type { QuestionRecord } from '@meridane/core/quizzes/records';
import { getTipsQuestionAnswer } from '@meridane/core/tips/activeTips';
import type { ActiveTipsRecord } from '@meridane/core/tips/records';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { QuizzBottomBar } from '../../../components/quizz/bar/QuizzBottomBar';
import { QuestionAnswerInput } from '../../../components/quizz/QuestionAnswerInput';
import { QuestionFeedback } from '../../../components/quizz/QuestionFeedback';
import {
  type InputProps,
  NO_SELECTION,
  type Selection,
  selectionValues,
} from '../../../components/quizz/questionType';
import { validatesItself } from '../../../components/quizz/questionTypes';
import { useSteadyHandler } from '../../../components/state/useSteadyHandler';
import type { LayoutProps } from './layoutProps';

interface ViewTipQuestionPageProps {
  readonly question: QuestionRecord;
  readonly record: ActiveTipsRecord;
  readonly design: Design;
  /** Writes the answer into the record at once. */
  readonly onValidateAnswer: LayoutProps['onValidateQuestionAnswer'];
  readonly onNext: () => void;
}

/** A tip's question, which is answered once. Give it the question's id as `key`. */
export function ViewTipQuestionPage({
  question,
  record,
  design,
  onValidateAnswer,
  onNext,
}: ViewTipQuestionPageProps) {
  const [selectedChoices, setSelectedChoices] = useState(NO_SELECTION);
  const stored = getTipsQuestionAnswer(question, record);
  const answer = stored?.values && { ...stored, values: stored.values };
  const hasBottomBar = !validatesItself(question);

  const validate = (selection: Selection) => {
    if (question._id && !answer) onValidateAnswer(question._id, selectionValues(selection));
  };
  const changeChoices: InputProps['onChoiceSelected'] = useSteadyHandler((choices, options) => {
    setSelectedChoices(choices);
    if (options?.withValidation) validate(choices);
  });
  const next = () => {
    setSelectedChoices(NO_SELECTION);
    onNext();
  };
  return (
    <View style={[styles.page, { backgroundColor: design.mainColor }]}>
      <QuestionAnswerInput
        {...{ question, design, selectedChoices, hasBottomBar }}
        isActiveIndex
        questionIsAnswered={!!answer}
        feedbackIsVisible={!!answer}
        onChoiceSelected={changeChoices}
      />
      {hasBottomBar && !answer && (
        <QuizzBottomBar
          design={design}
          disabled={selectedChoices.length === 0}
          onValidateAnswer={() => validate(selectedChoices)}
        />
      )}
      <QuestionFeedback question={question} answer={answer} design={design} onNext={next} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, width: '100%', overflow: 'hidden' } });
