import { selectChoices } from '@meridane/core/quizzes/question';
import type { ChoiceRecord } from '@meridane/core/quizzes/records';
import { isQuestionNeutral } from '@meridane/core/quizzes/validation';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useTranslation } from '../../i18n/useTranslation';
import { ChoiceContent } from '../feedback/ChoiceAnswerLine';
import { CORRECT_ANSWER_WAS, FeedbackBody } from '../feedback/FeedbackBody';
import { FeedbackCard } from '../feedback/FeedbackCard';
import { WORD_COLOR } from '../measures';
import { TruthIcon } from '../pictures';
import type { LiveFeedbackProps } from '../questionType';
import { isTrueChoice, truthKey } from '../trueFalse/truth';
import { ChoiceStatLine } from './ChoiceStatLine';
import { LiveResultSummary } from './LiveResultSummary';

export const SimpleLiveFeedback = (props: LiveFeedbackProps) => (
  <LiveFeedback {...props} hideFeedbackNextButton disableAnimations={false} />
);

export const MultipleLiveFeedback = (props: LiveFeedbackProps) => (
  <LiveFeedback {...props} pillStyle={styles.evenPill} />
);

export const TrueFalseLiveFeedback = (props: LiveFeedbackProps) => (
  <LiveFeedback {...props} renderChoice={(choice) => <Truth isTrue={isTrueChoice(choice)} />} />
);

function Truth({ isTrue }: { readonly isTrue: boolean }) {
  const t = useTranslation();
  return (
    <>
      <TruthIcon isTrue={isTrue} fill={WORD_COLOR} style={styles.truth} />
      <ChoiceContent choice={{ name: t(truthKey(isTrue)) }} />
    </>
  );
}

interface RoomFeedbackProps extends LiveFeedbackProps {
  readonly pillStyle?: StyleProp<ViewStyle>;
  /** In place of its name or its picture. */
  readonly renderChoice?: (choice: ChoiceRecord) => ReactNode;
}

const LiveFeedback = ({ questionStats, pillStyle, renderChoice, ...props }: RoomFeedbackProps) => (
  <FeedbackCard {...props}>
    <FeedbackBody {...props} correction={CORRECT_ANSWER_WAS}>
      {selectChoices(props.question).map((choice) => (
        <ChoiceStatLine key={choice.value} {...{ choice, questionStats, pillStyle }}>
          {renderChoice?.(choice) ?? (
            <ChoiceContent choice={choice} isImage={props.question.contentType === 'image'} />
          )}
        </ChoiceStatLine>
      ))}
      {!isQuestionNeutral(props.question) && <LiveResultSummary questionStats={questionStats} />}
    </FeedbackBody>
  </FeedbackCard>
);

const styles = StyleSheet.create({
  evenPill: { width: 50, padding: 2, borderRadius: 25 },
  truth: { width: 30, height: 30 },
});
