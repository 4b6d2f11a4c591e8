import { getQuestionQualityReport } from '@meridane/core/authoring/quality/questionReport';
import { hasErrorOn, itemsOn } from '@meridane/core/authoring/quality/report';
import type { Design } from '@meridane/core/design/records';
import type { ChoiceRecord, QuestionRecord, QuestionType } from '@meridane/core/quizzes/records';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FieldLabel } from '../fields/formParts';
import { useTranslation } from '../i18n/useTranslation';
import { QuestionChoicesEditor } from './QuestionChoicesEditor';
import { QuestionTitleInput } from './QuestionTitleInput';
import { QuestionTypeButton } from './QuestionTypeButton';

interface QuestionEditorProps {
  readonly design: Pick<Design, 'mainColor'>;
  readonly question: QuestionRecord;
  /** Without a type for "No quiz". */
  readonly onTypeChange: (type: QuestionType | undefined) => void;
  readonly onTitleChange: (text: string) => void;
  readonly onChoicesChange: (choices: readonly ChoiceRecord[]) => void;
}

/** The server has a type that stands for none. */
const isAsked = (type: string | undefined): boolean => !!type && type !== 'no-question';

/** Type, title and answers of a question, with what each still lacks. */
export function QuestionEditor({
  design,
  question,
  onTypeChange,
  onTitleChange,
  onChoicesChange,
}: QuestionEditorProps) {
  const t = useTranslation();
  const { type, title, choices } = question;
  const report = isAsked(type) ? getQuestionQualityReport(question) : undefined;
  const button = { value: type, mainColor: design.mainColor, onPress: onTypeChange };
  return (
    <View style={styles.editor}>
      <View>
        <FieldLabel>{t('global-user:createQuestion.questionTypeLabel')}</FieldLabel>
        <ScrollView
          horizontal
          bounces={false}
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.types}
        >
          <QuestionTypeButton {...button} type="simple" isSelected={type === 'multiple'} />
          <QuestionTypeButton {...button} type="truefalse" />
          <QuestionTypeButton {...button} text={t('global-user:createQuestion.questionType.noQuizz')} />
        </ScrollView>
      </View>
      {report && (
        <>
          <QuestionTitleInput
            title={title}
            error={hasErrorOn(report, 'title') ? t('global-user:requiredField') : undefined}
            onChange={onTitleChange}
          />
          <QuestionChoicesEditor
            type={type}
            choices={choices}
            choicesReport={itemsOn(report, 'name')}
            error={
              hasErrorOn(report, 'choices') ? t('global-user:createQuestion.notEnoughGoodChoice') : undefined
            }
            onChange={onChoicesChange}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ editor: { gap: 20 }, types: { gap: 8 } });
