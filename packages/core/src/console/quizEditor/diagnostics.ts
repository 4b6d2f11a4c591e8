/*
 * Edits the themes and axes of a quiz's diagnostic, and the entries by which choices count towards
 * them. Theme and axis edits run through one wrapper that supplies an empty diagnostic where the
 * quiz has none. Choices point to a theme or axis by id in the first entry of `diagnosticInfos`,
 * which also holds the points. Removing a theme therefore has to touch the questions as well as
 * the theme list.
 */
import {
  createDefaultAxis,
  createDefaultChoicesSatisfaction,
  createDefaultTheme,
} from '../../authoring/factories';
import type { LessonRecord } from '../../lessons/records';
import type { ChoiceRecord, QuizName, QuizRecord } from '../../quizzes/records';
import { append, type Change, changeAt, changed, ifMade, removeAt, withFields } from '../editor/changes';
import { isSameId, type Maybe } from '../ids';
import { inQuestion, type QuestionChange, quizEdit, quizFirst, withQuiz } from './addresses';
import { DEFAULT_LABELS } from './questionTypes';

type Diagnostic = NonNullable<QuizRecord['diagnostic']>;

/**
 * Lifts a change of the diagnostic to an edit of the quiz, so the edits below see just the
 * diagnostic's own fields.
 */
const diagnosticEdit = <Values extends readonly unknown[]>(
  changeOf: (...values: Values) => Change<Diagnostic>,
) =>
  quizEdit(
    (...values: Values) =>
      ({ diagnostic }) =>
        ifMade('diagnostic', changed(diagnostic ?? {}, changeOf(...values))),
  );

// Themes

export const addThemeToQuizzDiagnostic = diagnosticEdit((name: string) => ({ themes }) => ({
  themes: append(themes, createDefaultTheme(name)),
}));

/**
 * Replaces the whole list: a count of 3 leaves three unnamed themes, whatever was there before,
 * and 0 leaves an empty list.
 */
export const addDefaultThemesToQuizzDiagnostic = diagnosticEdit((count: number) => () => ({
  themes: Array.from({ length: count }, () => createDefaultTheme('')),
}));

/**
 * The last function supplies a default theme where the index has none, so naming the place behind
 * the last theme adds one.
 */
export const editThemeQuizzDiagnostic = diagnosticEdit(
  (index: number, name: string) =>
    ({ themes }) =>
      ifMade(
        'themes',
        changeAt(
          themes,
          index,
          () => ({ name }),
          () => createDefaultTheme(name),
        ),
      ),
);

export const updateThemeDescription = diagnosticEdit(
  (index: number, description: string) =>
    ({ themes }) =>
      ifMade(
        'themes',
        changeAt(themes, index, () => ({ description })),
      ),
);

/** The choices that counted for it keep their points. */
export const removeThemeQuizzDiagnostic = quizEdit((index: number) => ({ diagnostic, questions }) => {
  // Undefined when no theme has the index; the `themes &&` below then leaves the quiz as it was.
  const themes = removeAt(diagnostic?.themes, index);
  // Read from the old list, since the new one no longer holds the removed theme.
  const themeId = diagnostic?.themes?.[index]?._id;
  const unlinked = (choice: ChoiceRecord): ChoiceRecord =>
    isSameId(choice.diagnosticInfos?.[0]?._themeId, themeId)
      ? { ...choice, diagnosticInfos: changeAt(choice.diagnosticInfos, 0, () => ({ _themeId: undefined })) }
      : choice;
  return (
    themes && {
      diagnostic: { ...diagnostic, themes },
      questions: questions?.map((question) =>
        withFields(question, { choices: question.choices?.map(unlinked) }),
      ),
    }
  );
});

// Axes

export const addAxisToQuizzDiagnostic = diagnosticEdit((name: string) => ({ axes }) => ({
  axes: append(axes, createDefaultAxis(name)),
}));

export const editAxisQuizzDiagnostic = diagnosticEdit(
  (index: number, name: string) =>
    ({ axes }) =>
      ifMade(
        'axes',
        changeAt(
          axes,
          index,
          () => ({ name }),
          () => createDefaultAxis(name),
        ),
      ),
);

export const removeAxisQuizzDiagnostic = diagnosticEdit(
  (index: number) =>
    ({ axes }) =>
      ifMade('axes', removeAt(axes, index)),
);

// What a question's choices count for

type Link = Maybe<{ readonly _id?: string }>;

/** A choice that counted for nothing yet gets the points of its place on the scale. */
const linking =
  (field: '_themeId' | '_axisId') =>
  (target?: Link, labels: readonly string[] = DEFAULT_LABELS): QuestionChange =>
  ({ choices }) => ({
    choices: (choices?.length ? choices : createDefaultChoicesSatisfaction(labels)).map((choice, i) => ({
      ...choice,
      diagnosticInfos: changeAt(
        choice.diagnosticInfos,
        0,
        () => ({ [field]: target?._id }),
        () => ({ points: i + 1 }),
      ),
    })),
  });

/**
 * A choice without an entry gets its place plus one as points, so two such choices get 1 and 2.
 * One that has an entry keeps its points and changes its id alone. A question without choices
 * first gets default ones made from the labels.
 */
export const updateThemesForQuestion = quizFirst(linking('_themeId'));
/**
 * Uses the same first entry as the themes, so one choice can hold a theme, an axis and a single
 * number of points.
 */
export const updateAxesForQuestion = quizFirst(linking('_axisId'));

/**
 * Returns the changed lesson instead of a thunk that stores it, and the given lesson itself when
 * nothing could be changed.
 */
export const getUpdatedLessonWithThemesForQuestion = (
  lesson: LessonRecord,
  chapter: number,
  name: QuizName,
  index: number,
  theme?: Link,
  labels?: readonly string[],
): LessonRecord =>
  withQuiz(lesson, chapter, name, inQuestion(index, linking('_themeId')(theme, labels))) ?? lesson;

/**
 * Both positions must exist: neither a missing choice nor a missing entry is created for the
 * points.
 */
export const updateDiagnosticPointsForChoice = quizFirst(
  (choice: number, info: number, points: number) =>
    ({ choices }) =>
      ifMade(
        'choices',
        changeAt(choices, choice, ({ diagnosticInfos }) =>
          ifMade(
            'diagnosticInfos',
            changeAt(diagnosticInfos, info, () => ({ points })),
          ),
        ),
      ),
);
