import type { Design } from '@meridane/core/design/records';
import type { QuestionRecord } from '@meridane/core/quizzes/records';
import { getTipsQuestionAnswer } from '@meridane/core/tips/activeTips';
import type { ActiveTipsRecord } from '@meridane/core/tips/records';
import { SingleQuestion } from '../../../components/quizz/SingleQuestion';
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
  const stored = getTipsQuestionAnswer(question, record);
  return (
    <SingleQuestion
      {...{ question, design, onNext }}
      answer={stored?.values && { ...stored, values: stored.values }}
      onAnswer={(values) => question._id && onValidateAnswer(question._id, values)}
      style={{ backgroundColor: design.mainColor }}
    />
  );
}
