import type { Design } from '@meridane/core/design/records';
import type { TranslationKey } from '@meridane/core/i18n/translate';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { useTranslation } from '../../i18n/useTranslation';
import { Text } from '../../text/Text';

interface QuestionInstructionProps {
  readonly text: TranslationKey;
  readonly design: Design;
  readonly style?: StyleProp<TextStyle>;
}

/** One line that tells what to do. */
export const QuestionInstruction = ({ text, design, style }: QuestionInstructionProps) => (
  <Text style={[styles.text, { color: design.mainColorText }, style]}>{useTranslation()(text)}</Text>
);

const styles = StyleSheet.create({ text: { width: '100%', fontSize: 14, textAlign: 'center' } });
