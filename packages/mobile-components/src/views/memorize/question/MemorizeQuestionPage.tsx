import { MAX_CONTAINER_WIDTH } from '@meridane/core/context/layout';
import type { PoolQuestion } from '@meridane/core/revisions/pool';
import { answerRevisionQuizz } from '@meridane/core/revisions/session';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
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
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { useSteadyHandler } from '../../../components/state/useSteadyHandler';

interface MemorizeQuestionPageProps {
  readonly question: PoolQuestion;
  readonly onNext: () => void;
}

/** One question and then its feedback. It is made anew for each, so that no selection outlives its question. */
export function MemorizeQuestionPage({ question, onNext }: MemorizeQuestionPageProps) {
  const dispatch = useAppDispatch();
  const design = useDesign();
  const answer = useAppSelector(({ revision }) => revision.answers[question._id ?? '']);
  const [selectedChoices, setSelectedChoices] = useState(NO_SELECTION);
  const { lesson, chapter } = question;
  const hasBottomBar = !validatesItself(question);

  const validate = (selection: Selection) => {
    if (selection.length > 0)
      dispatch(answerRevisionQuizz(question, selectionValues(selection), lesson, chapter));
  };
  const select: InputProps['onChoiceSelected'] = useSteadyHandler((selection, options) => {
    setSelectedChoices(selection);
    if (options?.withValidation) validate(selection);
  });
  const isLeft = useRef(false);
  const leave = () => {
    if (!isLeft.current) onNext();
    isLeft.current = true;
  };
  return (
    <View style={[styles.ground, { backgroundColor: design.mainColor }]}>
      <View style={styles.page}>
        <QuestionAnswerInput
          {...{ question, design, selectedChoices, hasBottomBar }}
          onChoiceSelected={select}
          hideInstruction={!!lesson.lessonAchieved}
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
          lessonActive={lesson.lessonActive}
          onNext={leave}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1 },
  page: { flex: 1, width: '100%', maxWidth: MAX_CONTAINER_WIDTH, alignSelf: 'center', overflow: 'hidden' },
});
