import type { Design } from '@meridane/core/design/records';
import type { TranslationKey } from '@meridane/core/i18n/translate';
import { QUESTION_TYPES, type QuestionRecord, type QuestionType } from '@meridane/core/quizzes/records';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { useTranslation } from '../../i18n/useTranslation';
import { Text } from '../../text/Text';

interface QuestionInstructionProps {
  readonly question: QuestionRecord;
  readonly design: Design;
  readonly style?: StyleProp<TextStyle>;
}

const INSTRUCTIONS: Readonly<Partial<Record<QuestionType, TranslationKey>>> = {
  [QUESTION_TYPES.ORDER]: 'global-user:lesson.chapter.quizz.order.choice',
  [QUESTION_TYPES.SIMPLE]: 'global-user:lesson.chapter.quizz.simple.choice',
  [QUESTION_TYPES.MULTIPLE]: 'global-user:lesson.chapter.quizz.multiple.choice',
  [QUESTION_TYPES.GAP_FILL]: 'global-user:lesson.chapter.quizz.gapfill.choice',
};

/** One line that tells what to do, for the types that need it. */
export function QuestionInstruction({ question, design, style }: QuestionInstructionProps) {
  const t = useTranslation();
  const key = question.type && INSTRUCTIONS[question.type];
  return key ? <Text style={[styles.text, { color: design.mainColorText }, style]}>{t(key)}</Text> : null;
}

const styles = StyleSheet.create({ text: { width: '100%', fontSize: 14, textAlign: 'center' } });
