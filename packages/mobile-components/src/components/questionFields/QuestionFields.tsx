import { getQuestionQualityReport } from '@meridane/core/authoring/quality/questionReport';
import { hasErrorOn, itemsOn } from '@meridane/core/authoring/quality/report';
import type { ChoiceRecord, QuestionRecord } from '@meridane/core/quizzes/records';
import { useTranslation } from '../i18n/useTranslation';
import { QuestionChoicesEditor } from './QuestionChoicesEditor';
import { QuestionTitleInput } from './QuestionTitleInput';

export interface QuestionFieldsProps {
  readonly question: QuestionRecord;
  readonly onTitleChange: (text: string) => void;
  readonly onChoicesChange: (choices: readonly ChoiceRecord[]) => void;
}

/** Title and answers of a question, with what each still lacks. */
export function QuestionFields({ question, onTitleChange, onChoicesChange }: QuestionFieldsProps) {
  const t = useTranslation();
  const report = getQuestionQualityReport(question);
  return (
    <>
      <QuestionTitleInput
        title={question.title}
        error={hasErrorOn(report, 'title') ? t('global-user:requiredField') : undefined}
        onChange={onTitleChange}
      />
      <QuestionChoicesEditor
        type={question.type}
        choices={question.choices}
        choicesReport={itemsOn(report, 'name')}
        error={
          hasErrorOn(report, 'choices') ? t('global-user:createQuestion.notEnoughGoodChoice') : undefined
        }
        onChange={onChoicesChange}
      />
    </>
  );
}
