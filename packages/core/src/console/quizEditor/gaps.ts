/*
 * Edits the text and the gaps of a gap-fill question. Each edit gets the present gaps from
 * `getGaps` and returns the fields to change, and a missing question or `gapFill` is first made.
 * Gaps are addressed by tag, not by position.
 */
import { getGaps, tagOf } from '../../quizzes/gapFill';
import type { Gap, GapFill, GapWord } from '../../quizzes/records';
import { append, type Change, changeAt, changed, ifMade, removeAt } from '../editor/changes';
import { NEW_QUESTION, questionFirst } from './addresses';

// Text and gaps change apart from each other; saving makes them agree.

const gapEdit = <Values extends readonly unknown[]>(
  changeOf: (...values: Values) => (gaps: readonly Gap[]) => ReturnType<Change<GapFill>>,
) =>
  questionFirst(
    (...values: Values) =>
      (question) =>
        ifMade(
          'gapFill',
          changed(question.gapFill ?? {}, () => changeOf(...values)(getGaps(question))),
        ),
    NEW_QUESTION,
  );

/**
 * Both sides go through `tagOf`, so the tag 1 is found by '1'. Without a match the result is -1,
 * which changes nothing.
 */
const indexOf = (gaps: readonly Gap[], tag: Gap['tag']) =>
  gaps.findIndex((gap) => tagOf(gap) === tagOf({ tag }));

export const updateGapFillText = gapEdit((text: string) => () => ({ text }));

export const addGapToQuestion = gapEdit((gap: Gap) => (gaps) => ({ gaps: append(gaps, gap) }));

export const removeGapFromQuestion = gapEdit(
  (tag: Gap['tag']) => (gaps) => ifMade('gaps', removeAt(gaps, indexOf(gaps, tag))),
);

/**
 * Unlike the single removal, this still yields a list when no tag matches.
 */
export const removeGapsFromQuestion = gapEdit((tags: readonly Gap['tag'][]) => (gaps) => ({
  gaps: gaps.filter((gap) => !tags.some((tag) => tagOf(gap) === tagOf({ tag }))),
}));

export const updateGapChoices = gapEdit(
  (tag: Gap['tag'], choices: readonly GapWord[]) => (gaps) =>
    ifMade(
      'gaps',
      changeAt(gaps, indexOf(gaps, tag), () => ({ choices })),
    ),
);
