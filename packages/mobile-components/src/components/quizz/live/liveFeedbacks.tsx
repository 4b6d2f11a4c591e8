import { selectChoices } from '@meridane/core/quizzes/question';
import { CORRECT_ANSWER_WAS, FeedbackBody } from '../feedback/FeedbackBody';
import { FeedbackCard } from '../feedback/FeedbackCard';
import type { LiveFeedbackProps } from '../questionType';
import { ChoiceStatLine } from './ChoiceStatLine';
import { LiveResultSummary } from './LiveResultSummary';

export const SimpleLiveFeedback = (props: LiveFeedbackProps) => (
  <LiveFeedback
    {...props}
    hideFeedbackNextButton
    disableAnimations={false}
    hasSummary={!props.question.survey}
  />
);

export const MultipleLiveFeedback = (props: LiveFeedbackProps) => (
  <LiveFeedback {...props} hasSummary={!props.question.survey} />
);

export const TrueFalseLiveFeedback = (props: LiveFeedbackProps) => <LiveFeedback {...props} hasSummary />;

const LiveFeedback = ({
  questionStats,
  hasSummary,
  ...props
}: LiveFeedbackProps & { readonly hasSummary: boolean }) => (
  <FeedbackCard {...props}>
    <FeedbackBody {...props} correction={CORRECT_ANSWER_WAS}>
      {selectChoices(props.question).map((choice) => (
        <ChoiceStatLine
          key={choice.value}
          choice={choice}
          question={props.question}
          questionStats={questionStats}
        />
      ))}
      {hasSummary && <LiveResultSummary questionStats={questionStats} />}
    </FeedbackBody>
  </FeedbackCard>
);
