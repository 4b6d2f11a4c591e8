import { StyleSheet, View } from 'react-native';
import { BoxedField, FieldError } from '../fields/formParts';
import { useTranslation } from '../i18n/useTranslation';

interface QuestionTitleInputProps {
  readonly title?: string;
  readonly error?: string;
  /** At every keystroke. */
  readonly onChange: (text: string) => void;
}

export function QuestionTitleInput({ title, error, onChange }: QuestionTitleInputProps) {
  const t = useTranslation();
  return (
    <View>
      <BoxedField
        multiline
        placeholder={t('global-user:createQuestion.questionTitle.placeholder')}
        value={title ?? ''}
        onChangeText={onChange}
        style={styles.field}
      />
      {!!error && <FieldError style={styles.error}>{error}</FieldError>}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { height: 90 },
  error: { position: 'absolute', left: 13, bottom: 8, pointerEvents: 'none' },
});
