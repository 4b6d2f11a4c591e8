import { Unreachable } from '../layout/Unreachable';
import type { InputProps } from './questionType';
import { moduleOf } from './questionTypes';

/** The input of the question's type. It fills what its holder leaves, and stays as it is under the feedback. */
export function QuestionAnswerInput(props: InputProps) {
  const Input = moduleOf(props.question)?.Input;
  return <Unreachable when={!!props.feedbackIsVisible}>{Input && <Input {...props} />}</Unreachable>;
}
