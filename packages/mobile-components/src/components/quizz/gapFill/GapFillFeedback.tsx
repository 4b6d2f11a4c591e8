import { getGapFillGoodAnswerMap } from '@meridane/core/quizzes/gapFill';
import { FeedbackBody } from '../feedback/FeedbackBody';
import { FeedbackCard } from '../feedback/FeedbackCard';
import type { FeedbackProps } from '../questionType';
import { GapFillText } from './GapFillText';

export const GapFillFeedback = (props: FeedbackProps) => (
  <FeedbackCard {...props}>
    <FeedbackBody {...props} hideTitle>
      <GapFillText
        disabled
        question={props.question}
        answers={getGapFillGoodAnswerMap(props.question)}
        mainColor={props.design.mainColor}
      />
    </FeedbackBody>
  </FeedbackCard>
);
