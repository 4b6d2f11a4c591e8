/*
 * Builds the starting records for lessons, chapters, pages, quizzes and the parts of questions, as
 * plain objects made anew on each call. Larger defaults are put together from smaller ones, so a
 * change to the default choices also reaches new questions. Chapters, pages and full questions get
 * an id from newLocalId, themes and axes one from newClientId.
 */
import dayjs from 'dayjs';
import { newClientId, newLocalId } from '../common/clientId';
import { now } from '../common/clock';
import type { ChapterRecord, ContentPageRecord, LessonRecord, NotionType } from '../lessons/records';
import type {
  ChoiceRecord,
  DiagnosticAxis,
  DiagnosticTheme,
  Gap,
  GapFill,
  GapWord,
  QuestionRecord,
  QuizRecord,
  SwipeCards,
} from '../quizzes/records';

// What new content holds before its author has touched it

/** Named after the present moment, in French whatever the language; the server gives the id. */
export const createEmptyLesson = (visibility?: string): Omit<LessonRecord, '_id'> => ({
  title: `Capsule du ${dayjs(now()).format()}`,
  metrics: {},
  visibility,
});

/**
 * An undefined template becomes null. With type null and no video, the chapter counts no pages
 * until its author picks a type.
 */
export const createEmptyChapter = (templateNotionId?: string | null): ChapterRecord => ({
  _id: newLocalId(),
  contentPages: [],
  templateNotionId: templateNotionId ?? null,
  type: null,
});

export const createDefaultPageContent = (type: NotionType | null = null): ContentPageRecord => ({
  type,
  _id: newLocalId(),
});

// Questions

export const createDefaultQuizz = (): QuizRecord => ({ questions: [] });

/**
 * The values 0 to 3 equal the positions; the names stay absent until they are written.
 */
export const createDefaultChoices = (): readonly ChoiceRecord[] => [0, 1, 2, 3].map((value) => ({ value }));

export const createDefaultQuestionWithoutId = (): QuestionRecord => ({
  type: 'simple',
  choices: createDefaultChoices(),
});

/**
 * The survey key is added only when a quiz is given, and is then an explicit true or false: true
 * for survey and diagnostic quizzes. Spreading a missing quiz adds nothing.
 */
export const createDefaultQuestion = (quiz?: QuizRecord | null): QuestionRecord => ({
  ...createDefaultQuestionWithoutId(),
  _id: newLocalId(),
  ...(quiz && { survey: quiz.type === 'survey' || quiz.type === 'diagnostic' }),
});

/** Shown until the author has chosen a type. */
export const createEmptyQuestion = (): QuestionRecord => ({ choices: [] });

/** The steps of a scale, which counts from 1. */
export const createDefaultChoicesSatisfaction = (names: readonly string[] = []): readonly ChoiceRecord[] =>
  names.map((name, i) => ({ name, value: i + 1 }));

export const createTrueFalseChoice = (): readonly ChoiceRecord[] => [
  { value: 0, label: 'True' },
  { value: 1, label: 'False' },
];

/**
 * The card starts on choice 0, which is both the value and the position of the first side.
 */
export const createSwipeCardsChoice = (): SwipeCards => ({
  choices: [
    { value: 0, label: '' },
    { value: 1, label: '' },
  ],
  cards: [{ name: '', choice: 0 }],
});

export const createDefaultGapFill = (): GapFill => ({ text: '', gaps: [] });

export const createDefaultGapChoice = (label = '', value = 0, good = false): GapWord => ({
  label,
  value,
  good,
});

/**
 * For the tag "a" and the word "Paris", the choices are Paris with value 0 and good true, then
 * three unlabelled wrong words with values 1 to 3. The gap is not valid until those are dealt
 * with.
 */
export const createDefaultGap = (tag: string, rightWord = ''): Gap => ({
  tag,
  type: 'wordset',
  choices: [
    createDefaultGapChoice(rightWord, 0, true),
    ...[1, 2, 3].map((value) => createDefaultGapChoice('', value)),
  ],
});

/** Its id outlasts a save, since choices name it. */
export const createDefaultTheme = (name: string): DiagnosticTheme & DiagnosticAxis => ({
  name,
  _id: newClientId(),
});
/**
 * A theme and an axis start out alike, and the intersection type lets one function serve both.
 */
export const createDefaultAxis = createDefaultTheme;
