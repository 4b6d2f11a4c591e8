import { StyleSheet, View } from 'react-native';
import { Unreachable } from '../layout/Unreachable';
import type { InputProps } from './questionType';
import { moduleOf } from './questionTypes';

/** The input of the question's type. It fills what its holder leaves, and stays as it is under the feedback. */
export function QuestionAnswerInput(props: InputProps) {
  const Input = moduleOf(props.question)?.Input;
  const isCovered = !!props.feedbackIsVisible;
  return (
    <View collapsable={false} aria-hidden={isCovered} style={styles.input}>
      <Unreachable when={isCovered}>{Input && <Input {...props} />}</Unreachable>
    </View>
  );
}

const styles = StyleSheet.create({ input: { flex: 1 } });
