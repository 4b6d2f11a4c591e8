import type { TranslationKey } from '@meridane/core/i18n/translate';
import type { QuestionType } from '@meridane/core/quizzes/records';
import { StyleSheet } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { useTranslation } from '../i18n/useTranslation';
import { Text } from '../text/Text';

const NAMES = 'global-user:createQuestion.questionType';

/** A type can have a button once its name is among the texts. */
type OfferedType = {
  [T in QuestionType]: `${typeof NAMES}.${T}` extends TranslationKey ? T : never;
}[QuestionType];

interface QuestionTypeButtonProps {
  /** The type that the question has. */
  readonly value?: QuestionType;
  /** The type that the button stands for; without one it stands for no question. */
  readonly type?: OfferedType;
  /** In place of the type's name. */
  readonly text?: string;
  /** Lights it whatever the value. */
  readonly isSelected?: boolean;
  readonly mainColor: string;
  readonly onPress: (type: OfferedType | undefined) => void;
}

const UNLIT = '#9B9B9B';

export function QuestionTypeButton({
  value,
  type,
  text,
  isSelected,
  mainColor,
  onPress,
}: QuestionTypeButtonProps) {
  const t = useTranslation();
  const isLit = !!isSelected || type === (value ?? undefined);
  return (
    <OpacityTouchable
      accessibilityRole="radio"
      aria-checked={isLit}
      hitSlop={10}
      onPress={() => onPress(type)}
      style={[styles.pill, isLit && { backgroundColor: mainColor, borderColor: mainColor }]}
    >
      <Text style={[styles.label, isLit && styles.lit]}>{text ?? (type && t(`${NAMES}.${type}`))}</Text>
    </OpacityTouchable>
  );
}

const styles = StyleSheet.create({
  pill: {
    minHeight: 50,
    minWidth: 90,
    // A name that filled the row would hide that other types follow.
    maxWidth: 230,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 25,
    borderColor: UNLIT,
  },
  label: { fontSize: 13, textAlign: 'center', color: UNLIT },
  lit: { color: 'white' },
});
