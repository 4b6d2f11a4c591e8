import { memo } from '../common/memo';
import { findAnswer, type Run } from './answers';
import { selectChoices } from './question';
import { rulesOf } from './questionTypes';
import { selectedQuestions } from './quiz';
import type { ChoiceRecord, DiagnosticTheme, QuizRecord } from './records';

/** The layout of the radar chart, in degrees and points. */
export const DIAG_GRAPH = { END_ANGLE: 90, START_ANGLE: 450, TOOLTIP_WIDTH: 95, TOOLTIP_HEIGHT: 34 } as const;

/** What one attempt has reached on one axis. */
export interface DiagnosticSeries {
  readonly axeId: string;
  /** For each theme `x`, the share `y` of what could be reached, from 0 to 1. */
  readonly axeData: readonly { readonly x: string; readonly y: number }[];
}

/** Points by axis and theme. Maps, since their order counts and ids may look like numbers. */
type Grid = Map<string, Map<string, number>>;

type Cell = readonly [axisId: string, themeId: string, points: number];

const sum = (a: number, b: number): number => a + b;

/** The quiz's grid with these cells in it; one that names another axis or theme makes its own entry. */
function gridOf({ diagnostic }: QuizRecord, cells: readonly Cell[], merge = sum): Grid {
  const zeros = () => new Map(diagnostic?.themes?.map(({ _id = '' }) => [_id, 0]));
  const grid: Grid = new Map(diagnostic?.axes?.map(({ _id = '' }) => [_id, zeros()]));
  for (const [axisId, themeId, points] of cells) {
    const axis = grid.get(axisId) ?? new Map<string, number>();
    grid.set(axisId, axis.set(themeId, merge(axis.get(themeId) ?? 0, points)));
  }
  return grid;
}

const cellsIn = (grid: Grid): readonly Cell[] =>
  [...grid].flatMap(([axisId, axis]) =>
    [...axis].map(([themeId, points]): Cell => [axisId, themeId, points]),
  );

const cellsOf = (choice: ChoiceRecord | undefined): readonly Cell[] =>
  (choice?.diagnosticInfos ?? []).map(({ _axisId = '', _themeId = '', points }) => [
    _axisId,
    _themeId,
    Number(points) || 0,
  ]);

/** The most that can be reached on each theme, on whichever axis. */
export const getDiagnosticMaximaGraph = memo((quiz: QuizRecord, run: Run): ReadonlyMap<string, number> => {
  const reach = selectedQuestions(quiz, run).flatMap((question) =>
    cellsIn(
      gridOf(quiz, selectChoices(question).flatMap(cellsOf), rulesOf(question).takesSeveral ? sum : Math.max),
    ),
  );
  const maxima = new Map<string, number>();
  for (const [, themeId, total] of cellsIn(gridOf(quiz, reach)))
    maxima.set(themeId, Math.max(total, maxima.get(themeId) ?? 0));
  return maxima;
});

/** One series for each axis; none for a quiz that has no axes. */
export const getDiagnosticGraphData = memo((quiz: QuizRecord, run: Run): readonly DiagnosticSeries[] => {
  if (!quiz.diagnostic?.axes?.length) return [];
  const maxima = getDiagnosticMaximaGraph(quiz, run);
  const answers = [...(run.entryQuizzAnswers ?? []), ...(run.answers ?? [])];
  const scored = selectedQuestions(quiz, run).flatMap(({ _id, choices }) =>
    (findAnswer(answers, _id)?.values ?? []).flatMap((given) =>
      cellsOf(choices?.find(({ value }) => value === given)),
    ),
  );
  return [...gridOf(quiz, scored)].map(([axeId, axis]) => ({
    axeId,
    axeData: [...axis].map(([x, score]) => {
      const most = maxima.get(x);
      return { x, y: most ? score / most : 0 };
    }),
  }));
});

const NO_THEMES: readonly DiagnosticTheme[] = [];

export const getDiagnosticThemeData = (quiz: QuizRecord): readonly DiagnosticTheme[] =>
  quiz.diagnostic?.themes ?? NO_THEMES;

/** One series for a whole lesson, made of the first axis of each quiz. */
export const getDiagnosticAllQuizzGraphData = memo(
  (quizzes: readonly QuizRecord[], run: Run): readonly DiagnosticSeries[] => {
    const firsts = quizzes.flatMap((quiz) => getDiagnosticGraphData(quiz, run).slice(0, 1));
    const last = firsts.at(-1);
    return last ? [{ axeId: last.axeId, axeData: firsts.flatMap(({ axeData }) => axeData) }] : [];
  },
);

export const getDiagnosticAllQuizzThemeData = memo(
  (quizzes: readonly QuizRecord[]): readonly DiagnosticTheme[] => quizzes.flatMap(getDiagnosticThemeData),
);
