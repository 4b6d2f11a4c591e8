import { type Collection, valuesOf } from '../../common/collection';
import type { LessonRecord } from '../../lessons/records';
import type { ChoiceRecord, QuestionRecord, QuizName } from '../../quizzes/records';
import type { EditorContent } from '../../recordTexts/records';
import type { Thunk } from '../../state/store';
import { append, changeAt, ifMade, removeAt, withFields } from '../editor/changes';
import { NEW_QUESTION, NEW_QUESTION_OF_QUIZ, questionFirst, quizFirst } from './addresses';

/**
 * Makes the edit for one field, typed by that field's name.
 */
const setting = <Name extends keyof QuestionRecord>(name: Name) =>
  questionFirst((value: QuestionRecord[Name]) => () => ({ [name]: value }), NEW_QUESTION);

export const updateQuestionNbAttempt = setting('allowedAttempt');
export const updateQuestionExplanationCompulsory = setting('explanationIsCompulsory');
export const updateQuestionIcons = setting('icons');
export const updateQuestionResponseType = setting('contentType');

export const updateLessonQuestionTitle = questionFirst(
  (title: string, titleDraftRawContent?: EditorContent) => () => ({ title, titleDraftRawContent }),
  NEW_QUESTION,
);

export const updateQuestionExplanation = questionFirst(
  (explanation: string, explanationDraftRawContent?: EditorContent) => () => ({
    explanation,
    explanationDraftRawContent,
  }),
  NEW_QUESTION,
);

interface TimeLimit {
  readonly lesson: LessonRecord;
  readonly notionIndex: number;
  readonly quizzName: QuizName;
  readonly questionIndex: number;
  readonly delay?: number;
  /**
   * Wins over `delay` when both are given.
   */
  readonly reset?: boolean;
}

/**
 * Takes named arguments and puts them in the order that `setting` expects, with the question's
 * position before the quiz's name.
 */
export const updateQuizzResponseDuration = ({
  lesson,
  notionIndex,
  quizzName,
  questionIndex,
  delay,
  reset,
}: TimeLimit) =>
  setting('maxDelay')(lesson, notionIndex, questionIndex, quizzName, reset ? undefined : delay);

/**
 * A question without choices stays without them.
 */
const marked = (choices: QuestionRecord['choices'], good: boolean) =>
  choices?.map((choice) => ({ ...choice, good }));

/** In a survey every answer is right. */
export const toggleSurveyMode = quizFirst(
  (survey: boolean) =>
    ({ choices }) => ({ survey, choices: marked(choices, survey) }),
  NEW_QUESTION,
);

// Choices

export const addAnswerToQuestion = questionFirst(
  () =>
    ({ choices }, quiz) => {
      // One more than the highest numeric value: 0 and 4 give 5, not 2, so no numeric value is
      // used twice. Starting from -1 makes the first value 0, and values that are not finite
      // numbers are passed over.
      const value =
        Math.max(-1, ...(choices ?? []).map((choice) => Number(choice.value)).filter(Number.isFinite)) + 1;
      // In a diagnostic quiz the new choice takes over the first choice's entries, and with them
      // its theme, axis and points.
      const diagnosticInfos = quiz.type === 'diagnostic' ? choices?.[0]?.diagnosticInfos : undefined;
      return { choices: append(choices, withFields<ChoiceRecord>({ value }, { diagnosticInfos })) };
    },
  NEW_QUESTION,
);

export const removeAnswer = questionFirst(
  (index: number) =>
    ({ choices }) =>
      ifMade('choices', removeAt(choices, index)),
);

/**
 * Takes a collection, which `valuesOf` turns into the list that the question keeps.
 */
export const updateQuestionChoices = quizFirst((choices: Collection<ChoiceRecord>) => () => ({
  choices: valuesOf(choices),
}));

export const updateLessonOrderAnswers = quizFirst(
  (choices: readonly ChoiceRecord[]) => () => ({ choices }),
  NEW_QUESTION_OF_QUIZ,
);

/**
 * An unknown value gives -1, so nothing is changed and no choice is added.
 */
const withChoice = (choices: QuestionRecord['choices'], choice: ChoiceRecord) =>
  ifMade(
    'choices',
    changeAt(choices, choices?.findIndex(({ value }) => value === choice.value) ?? -1, () => choice),
  );

/**
 * Unmarks every choice before the given one is laid over its match. If no choice matches, the
 * unmarking is dropped too.
 */
export const updateLessonQuestionSimpleCorrectAnswer = quizFirst(
  (choice: ChoiceRecord) =>
    ({ choices }) =>
      withChoice(marked(choices, false), choice),
  NEW_QUESTION,
);
export const updateLessonQuestionTrueFalseCorrectAnswer = updateLessonQuestionSimpleCorrectAnswer;

/**
 * The other choices keep their marks, so several can be right at once.
 */
export const updateLessonQuestionMultipleCorrectAnswer = quizFirst(
  (choice: ChoiceRecord) =>
    ({ choices }) =>
      withChoice(choices, choice),
  NEW_QUESTION,
);
export const updateLessonQuestionAnswer = updateLessonQuestionMultipleCorrectAnswer;

/** A title has no right answer; consoles may still call this. */
export const updateLessonQuestionTitleCorrectAnswer = (): Thunk => () => {};
