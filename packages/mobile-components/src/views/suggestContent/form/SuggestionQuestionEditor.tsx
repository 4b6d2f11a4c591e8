/*
 * Edits one question: its fields, on demand its type, and a button that hands it over once it is
 * valid. The question lives in local state, and the prop gives just the starting value. All edits
 * meet in one function, which merges the changed fields, keeps the result and reports it to the
 * parent. Validity is worked out from that state at each render, so the button follows the
 * writing.
 */
import { createDefaultQuestion } from '@meridane/core/authoring/factories';
import { withQuestionType } from '@meridane/core/authoring/questionEdits';
import { isQuestionValid } from '@meridane/core/authoring/validity';
import type { Design } from '@meridane/core/design/records';
import { WRITING_FORMS } from '@meridane/core/quizzes/questionTypes';
import type { QuestionRecord, QuestionType } from '@meridane/core/quizzes/records';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { colors } from '../../../components/design/colors';
import { FieldLabel } from '../../../components/fields/formParts';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { QuestionFields } from '../../../components/questionFields/QuestionFields';
import { QuestionTypeButton } from '../../../components/questionFields/QuestionTypeButton';

interface SuggestionTypeRowProps {
  /**
   * The type now chosen; each button compares it with the type it offers itself.
   */
  readonly type?: QuestionType;
  readonly onChange: (type: QuestionType) => void;
  readonly design: Pick<Design, 'mainColor'>;
}

/**
 * Draws one button for each of the writing forms, in the order of that constant. It keeps no
 * choice itself: a press reports the type, and the mark moves when the editor hands in the new
 * one.
 */
function SuggestionTypeRow({ type, onChange, design }: SuggestionTypeRowProps) {
  const t = useTranslation();
  return (
    <View>
      <FieldLabel>{t('global-user:createQuestion.questionTypeLabel')}</FieldLabel>
      <View style={styles.types}>
        {WRITING_FORMS.map((offered) => (
          <QuestionTypeButton
            key={offered}
            value={type}
            type={offered}
            mainColor={design.mainColor}
            onPress={() => onChange(offered)}
          />
        ))}
      </View>
    </View>
  );
}

interface SuggestionQuestionEditorProps {
  /** What it starts with. */
  readonly question?: QuestionRecord;
  readonly design: Pick<Design, 'mainColor'>;
  /**
   * Left out, it counts as false: no row of types is drawn and the question keeps the type it came
   * with.
   */
  readonly showType?: boolean;
  /** At every keystroke. */
  readonly onChange?: (question: QuestionRecord) => void;
  /** Without it there is no button. */
  readonly onValidate?: (question: QuestionRecord) => void;
}

/** Holds the question while it is written, so that a keystroke draws nothing around it. */
export function SuggestionQuestionEditor({
  question: first,
  design,
  showType,
  onChange,
  onValidate,
}: SuggestionQuestionEditorProps) {
  const t = useTranslation();
  // The function runs at the first render alone, and a default question is made just where none
  // was given. A `question` prop that changes later is ignored; to start over, the editor must be
  // mounted anew.
  const [question, setQuestion] = useState(() => first ?? createDefaultQuestion());
  // Merges onto the question of the last render: `{ title: 'Why?' }` replaces the title and leaves
  // the choices as they were. Fields that change together must therefore come in one call, for a
  // second call before the next render would start from the old question and drop the first.
  const change = (fields: Partial<QuestionRecord>) => {
    // State and parent get the same new object, so what the parent stores is what is shown. The
    // old one isn't altered, which React needs in order to see the change.
    const changed = { ...question, ...fields };
    setQuestion(changed);
    onChange?.(changed);
  };
  // Decides two things on the button: whether it can be pressed, and whether its text is white or
  // dark on the paler ground of the disabled state.
  const isValid = isQuestionValid(question);
  return (
    <View style={styles.editor}>
      {showType && (
        <SuggestionTypeRow
          type={question.type}
          design={design}
          onChange={(type) => change(withQuestionType(question, type))}
        />
      )}
      <QuestionFields
        question={question}
        onTitleChange={(title) => change({ title })}
        onChoicesChange={(choices) => change({ choices })}
      />
      {onValidate && (
        <ActionButton
          text={t('global-user:createQuestion.validate')}
          disabled={!isValid}
          debounceTime={1000}
          bgColor="#2AAB67"
          textColor={isValid ? 'white' : colors.calmDark}
          textStyle={styles.label}
          btnStyle={styles.button}
          disabledStyle={styles.disabled}
          onPress={() => onValidate(question)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  editor: { gap: 20 },
  types: { flexDirection: 'row', gap: 8 },
  button: { height: 44, minWidth: 240, alignSelf: 'center' },
  disabled: { backgroundColor: colors.calmMid },
  label: { fontWeight: '700' },
});
