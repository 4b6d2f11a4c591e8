import type { TranslationKey } from '@meridane/core/i18n/translate';
import { isAnswerValid, isQuestionNeutral } from '@meridane/core/quizzes/validation';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../../i18n/useTranslation';
import { ReadingScroller } from '../../layout/ReadingScroller';
import { Text } from '../../text/Text';
import type { FeedbackProps } from '../questionType';
import { FeedbackQuestionTitle } from './FeedbackQuestionTitle';

export const CORRECT_ANSWER_WAS = 'global-user:lesson.chapter.quizz.trueFalse.correctAnswerWas';

interface FeedbackBodyProps extends FeedbackProps {
  readonly hideTitle?: boolean;
  /** Leads in the right answer after a wrong one. */
  readonly correction?: TranslationKey;
  readonly children: ReactNode;
}

/** The title and the answer on a card. They scroll together, so that neither can push the other out. */
export function FeedbackBody({
  question,
  answer,
  design,
  isActiveIndex,
  hideTitle,
  correction,
  children,
}: FeedbackBodyProps) {
  const t = useTranslation();
  const isWrong = !isQuestionNeutral(question) && !isAnswerValid(question, answer);
  return (
    <ReadingScroller showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      {!hideTitle && <FeedbackQuestionTitle question={question} design={design} isActive={isActiveIndex} />}
      <View style={styles.answer}>
        {correction && isWrong && <Text style={styles.correction}>{t(correction)}</Text>}
        {children}
      </View>
    </ReadingScroller>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  answer: { flexGrow: 1, justifyContent: 'center', padding: 15 },
  correction: { marginBottom: 16, fontSize: 15, color: 'black', textAlign: 'center' },
});
