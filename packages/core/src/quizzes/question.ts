import type { ImageType } from '../common/images';
import { imageUrl } from '../common/images';
import type { ChoiceRecord, QuestionRecord } from './records';

type MaybeQuestion = QuestionRecord | null | undefined;

const NO_CHOICES: readonly ChoiceRecord[] = [];

export const selectChoices = (question: MaybeQuestion): readonly ChoiceRecord[] =>
  question?.choices ?? NO_CHOICES;

export const getQuestionChoices = selectChoices;

export const validChoices = (question: MaybeQuestion): readonly ChoiceRecord[] =>
  selectChoices(question).filter(({ good }) => good);

/**
 * The choices as those of a question of true or false. Only the first two count there, and only one of them can be right:
 * otherwise its author has yet to say which.
 */
export function truthChoices(question: MaybeQuestion): readonly ChoiceRecord[] {
  const choices = selectChoices(question);
  const [right, ...others] = validChoices(question);
  if (others.length === 0 && choices.indexOf(right) < 2) return choices;
  return choices.map((choice) => (choice.good ? { ...choice, good: false } : choice));
}

export const getCorrectAnswer = (question: MaybeQuestion): ChoiceRecord | undefined =>
  selectChoices(question).find(({ good }) => good);

/** Whether a choice counts for themes of a self-evaluation. */
export const anyChoiceHaveDiagnosticInfos = (question: MaybeQuestion): boolean =>
  selectChoices(question).some(
    ({ diagnosticInfos }) => !!diagnosticInfos?.length && diagnosticInfos.every(({ _themeId }) => _themeId),
  );

/** The picture's address, null when the record has none of that type. */
const pictureOf = (
  record: QuestionRecord | ChoiceRecord | null | undefined,
  type: ImageType,
): string | null => imageUrl(record?.icons, type) ?? null;

export const selectQuestionImage = (question: MaybeQuestion, type: ImageType = 'mobile'): string | null =>
  pictureOf(question, type);

export const selectAnswerImage = (
  choice: ChoiceRecord | null | undefined,
  type: ImageType = 'mobile',
): string | null => pictureOf(choice, type);
