import type { Design } from '@meridane/core/design/records';
import { rulesOf, WRITING_FORMS } from '@meridane/core/quizzes/questionTypes';
import type { QuestionType } from '@meridane/core/quizzes/records';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FieldLabel } from '../fields/formParts';
import { useTranslation } from '../i18n/useTranslation';
import { QuestionFields, type QuestionFieldsProps } from './QuestionFields';
import { QuestionTypeButton } from './QuestionTypeButton';

interface QuestionEditorProps extends QuestionFieldsProps {
  readonly design: Pick<Design, 'mainColor'>;
  /** Without a type for "No quiz". */
  readonly onTypeChange: (type: QuestionType | undefined) => void;
}

/** The server has a type that stands for none. */
const isAsked = (type: string | undefined): boolean => !!type && type !== 'no-question';

/** Type, title and answers of a question, with what each still lacks. */
export function QuestionEditor({ design, onTypeChange, ...fields }: QuestionEditorProps) {
  const t = useTranslation();
  const { type } = fields.question;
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
          style={styles.row}
          contentContainerStyle={styles.types}
        >
          {WRITING_FORMS.map((form) => (
            <QuestionTypeButton
              key={form}
              {...button}
              type={form}
              isSelected={rulesOf(fields.question).writtenAs === form}
            />
          ))}
          <QuestionTypeButton {...button} text={t('global-user:createQuestion.questionType.noQuizz')} />
        </ScrollView>
      </View>
      {isAsked(type) && <QuestionFields {...fields} />}
    </View>
  );
}

/** Pages leave so much room beside their fields. */
const PAGE_MARGIN = 16;

const styles = StyleSheet.create({
  editor: { gap: 20 },
  row: { marginHorizontal: -PAGE_MARGIN },
  types: { gap: 8, paddingHorizontal: PAGE_MARGIN },
});
