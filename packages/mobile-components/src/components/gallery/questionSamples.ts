/*
 * Builds one sample question for each question type, together with the answer that counts as
 * right, and offers variants with other pictures or very long texts. The small helpers number the
 * choices and read the asterisk, and sample adds the fields that the questions have in common. The
 * right answers are written out by hand beside the choices, so moving a choice or an asterisk
 * means changing them too.
 */
import type {
  AnswerContents,
  AnswerValue,
  ChoiceRecord,
  QuestionRecord,
  QuestionType,
} from '@meridane/core/quizzes/records';
import { picture } from './samples';

export interface QuestionSample {
  readonly question: QuestionRecord;
  /**
   * What the numbers mean depends on the type. For "multiple" they are the values of the good
   * choices, for "gap-fill" one value per gap, for "order" the sequence, and for "swipecards" the
   * pile of each card in turn: 0, 1, 0, 1 puts the secateurs in the garden and the wood glue in
   * the workshop.
   */
  readonly right: readonly AnswerValue[];
}

/** Numbered from 0; those that begin with an asterisk are right. */
const choices = (...names: readonly string[]): ChoiceRecord[] =>
  names.map((name, value) => ({ value, name: name.replace('*', ''), good: name.startsWith('*') }));

/**
 * The icon is looked up after choices has removed the asterisk, so "*drill" becomes a good choice
 * named "drill" with the picture "drill".
 */
const pictures = (...names: readonly string[]) =>
  choices(...names).map((choice) => ({ ...choice, icons: picture(choice.name ?? '') }));

/**
 * The tag has to equal the text in brackets after "gap-start" in the gap text. Values start from 0
 * again in each gap, so "open" is 1 in the gap "air". The name is moved to label, the field that
 * gaps use.
 */
const words = (tag: string, ...labels: readonly string[]) => ({
  tag,
  choices: choices(...labels).map(({ name, ...word }) => ({ ...word, label: name })),
});

/**
 * The question is spread last, so a sample can replace the shared _id or explanation. The _id
 * "question" is also what the gallery's answers refer to.
 */
const sample = (question: QuestionRecord, ...right: readonly number[]): QuestionSample => ({
  question: { _id: 'question', explanation: 'Ask a colleague to **show** you once.', ...question },
  right,
});

/**
 * The satisfies clause keeps the exact keys for lookups such as QUESTIONS.simple and stops
 * compilation when a question type has no sample.
 */
export const QUESTIONS = {
  simple: sample(
    {
      type: 'simple',
      title: 'When are roses cut back?',
      icons: picture('rose'),
      choices: choices('*In March', 'In July', 'In December'),
    },
    0,
  ),
  multiple: sample(
    {
      type: 'multiple',
      title: 'What goes on the compost?',
      choices: choices('*Leaves', 'Bones', '*Coffee grounds', 'Glossy paper'),
    },
    0,
    2,
  ),
  'multiple, pictures': sample(
    {
      type: 'multiple',
      contentType: 'image',
      title: 'Which of these are tools?',
      choices: pictures('*drill', 'rose', '*secateurs', 'lamp'),
    },
    0,
    2,
  ),
  truefalse: sample(
    {
      type: 'truefalse',
      title: 'A helmet is enough for work with a chainsaw.',
      icons: picture('helmet'),
      choices: choices('True', '*False'),
    },
    1,
  ),
  'gap-fill': sample(
    {
      type: 'gap-fill',
      gapFill: {
        text: 'Paint 2 coats, $[gap-start](2)[gap-end] apart, with the window $[gap-start](air)[gap-end].',
        gaps: [words('2', '*four hours', 'ten minutes', 'a week'), words('air', 'shut', '*open')],
      },
    },
    0,
    1,
  ),
  order: sample(
    { type: 'order', title: 'Put the sale in order.', choices: choices('Greet', 'Ask', 'Show', 'Wrap up') },
    0,
    1,
    2,
    3,
  ),
  swipecards: sample(
    {
      type: 'swipecards',
      swipeCards: {
        choices: [{ label: 'Garden' }, { label: 'Workshop' }],
        cards: [
          { name: 'Secateurs', contentType: 'image', icons: picture('secateurs'), choice: 0 },
          { name: 'Wood glue', choice: 1 },
          { name: 'Lawn seed', choice: 0 },
          { name: 'Drill', contentType: 'image', icons: picture('drill'), choice: 1 },
        ],
      },
    },
    0,
    1,
    0,
    1,
  ),
  'image-map': sample(
    {
      type: 'image-map',
      title: 'Touch the two dangers.',
      icons: picture('storage-room'),
      allowedAttempt: 3,
      choices: [
        {
          value: 0,
          name: 'Box in front of the exit',
          good: true,
          position: { left: 1980, top: 2010, width: 800, height: 620 },
        },
        {
          value: 1,
          name: 'Heavy boxes on the top shelf',
          good: true,
          position: { left: 380, top: 20, width: 1040, height: 390 },
        },
      ],
    },
    0,
    1,
  ),
  satisfaction: sample(
    {
      type: 'satisfaction',
      title: 'How did you like it?',
      choices: choices('Not at all', 'Hardly', 'So-so', 'Well', '*Very well'),
    },
    4,
  ),
  evaluation: sample(
    {
      type: 'evaluation',
      title: 'How sure are you of the till?',
      choices: choices('Lost', 'With help', '*Alone', 'I could teach it'),
    },
    2,
  ),
} as const satisfies Readonly<Record<QuestionType | 'multiple, pictures', QuestionSample>>;

/**
 * Keeps the type, title and image content of the picture question, but exchanges its own icon and
 * those of its choices for other names.
 */
export const WITHOUT_PICTURES: QuestionRecord = {
  ...QUESTIONS['multiple, pictures'].question,
  icons: picture('missing'),
  choices: pictures('*missing', 'lost'),
};

/**
 * The leading space lets it be appended to a text or repeated as it is. It has 70 characters, so
 * seven repeats add 490.
 */
const MORE = ' and so on, in many more words than anybody would expect in this place';

/**
 * Parts that a question lacks stay undefined. Texts are lengthened at their end, which leaves the
 * gap markers intact and still matching their tags. The satisfies clause demands a key for each
 * field of AnswerContents, so a new field cannot be forgotten here.
 */
const longAnswers = ({ choices, gapFill, swipeCards }: AnswerContents) =>
  ({
    choices: choices?.map((choice) => ({ ...choice, name: choice.name + MORE })),
    gapFill: gapFill && { ...gapFill, text: gapFill.text + MORE.repeat(7) },
    swipeCards: swipeCards && {
      choices: swipeCards.choices?.map(({ label }) => ({ label: label + MORE })),
      cards: swipeCards.cards?.map((card) => ({ ...card, name: card.name + MORE.repeat(2) })),
    },
  }) satisfies Record<keyof AnswerContents, unknown>;

/** The same question with texts that fit nowhere. */
export const withLongTexts = (question: QuestionRecord): QuestionRecord => ({
  ...question,
  title: question.title + MORE.repeat(7),
  explanation: MORE.repeat(14),
  ...longAnswers(question),
});
