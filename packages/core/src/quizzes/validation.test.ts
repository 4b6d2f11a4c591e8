/*
 * Pins down when an answer counts as right, for every type of question and for the opinions and
 * self-evaluations where any answer will do. Small builders make questions with just the fields
 * that judging reads, and a table runs them through `isAnswerValid`. Later tests look answers up
 * in a learner's record, where a question that was shown but not answered must not pass as right,
 * and try gap tags that are numbers or empty.
 */
import { describe, expect, it } from 'vitest';
import { getAnswer, hasQuestionBeenAnswered, isQuestionAnswerValid } from './answers';
import { getGapFillGoodAnswerMap } from './gapFill';
import type { AnswerValue, ChoiceValue, QuestionRecord, QuestionType, SwipeCard } from './records';
import { isAnswerValid } from './validation';

/**
 * Marks as good the values listed in `good`: `choices([1, 2])` gives 1 and 2 as good and 3 as not.
 * The comparison is strict, so '1' in `good` would not mark 1.
 */
const choices = (good: readonly ChoiceValue[], all: readonly ChoiceValue[] = [1, 2, 3]) =>
  all.map((value) => ({ value, good: good.includes(value) }));
const question = (type: QuestionType, good: readonly ChoiceValue[], all?: readonly ChoiceValue[]) => ({
  type,
  choices: choices(good, all),
});
/**
 * Each card belongs to side 1, so in an answer a 1 is a hit and a 0 a miss.
 */
const swipe = (count: number): QuestionRecord => ({
  type: 'swipecards',
  swipeCards: { cards: Array.from({ length: count }, (): SwipeCard => ({ choice: 1 })) },
});
/**
 * `sent(2, 1)` gives [1, 1, 0]. The rows with 7 and 8 hits of 10 fix the pass mark between them:
 * 70% fails and 80% passes.
 */
const sent = (right: number, wrong: number): number[] => [...Array(right).fill(1), ...Array(wrong).fill(0)];
const gap = (tag: string, good: ChoiceValue) => ({
  tag,
  choices: [
    { value: 9, label: 'no' },
    { value: good, label: 'yes', good: true },
  ],
});
/**
 * The gaps are listed as b, a while the text of `twoGaps` names a first. Only with these orders
 * apart can a test tell which one counts: [1, 2] follows the text and is right, [2, 1] follows the
 * list and is wrong.
 */
const gapFill = (text: string): QuestionRecord => ({
  type: 'gap-fill',
  gapFill: { text, gaps: [gap('b', 2), gap('a', 1)] },
});
const twoGaps = gapFill('$[gap-start](a)[gap-end] and $[gap-start](b)[gap-end]');
/**
 * No choice is good, so this passes only because a survey is neutral, even with the -1 of a time
 * that ran out.
 */
const survey: QuestionRecord = { type: 'multiple', survey: true, choices: choices([]) };
/**
 * Points on a single choice make the whole question a self-evaluation, so taking choice 2, which
 * has none, is right as well.
 */
const diagnostic: QuestionRecord = {
  type: 'simple',
  choices: [{ value: 1, diagnosticInfos: [{ _themeId: 't', points: 3 }] }, { value: 2 }],
};

describe('an answer is right', () => {
  // Whether a number and a text match depends on the type: 'simple' and 'multiple' accept '2' for
  // 2, while swipe cards and 'order' do not. A scale is judged like 'multiple' once one of its
  // levels is good; without a good level it asks for an opinion, and even an empty list of values
  // passes.
  it.each<[string, QuestionRecord, AnswerValue[], boolean]>([
    ['survey, time ran out', survey, [-1], true],
    ['self-evaluation, any choice', diagnostic, [2], true],
    ['a scale with one, wrong', question('evaluation', [3]), [2], false],
    ['swipe cards, 2 of 3', swipe(3), sent(2, 1), false],
    ['swipe cards, 3 of 3', swipe(3), sent(3, 0), true],
    ['swipe cards, 7 of 10', swipe(10), sent(7, 3), false],
    ['swipe cards, 8 of 10', swipe(10), sent(8, 2), true],
    ['swipe cards, side as a text', swipe(1), ['1'], false],
    ['swipe cards without cards', { type: 'swipecards' }, [1], false],
    ['order, all in place', question('order', []), [1, 2, 3], true],
    ['order, only the first ones', question('order', []), [1, 2], true],
    ['order, wrong', question('order', []), [2, 1, 3], false],
    ['order, too many', question('order', []), [1, 2, 3, 4], false],
    ['order, number for text', question('order', [], ['1', '2']), [1, 2], false],
    ['order, nothing given', question('order', []), [], false],
    ['gaps in the order of the text', twoGaps, [1, 2], true],
    ['gaps in the order of the list', twoGaps, [2, 1], false],
    ['only the first gap', twoGaps, [1], false],
    ['a marker without a gap', gapFill('$[gap-start](a)[gap-end] $[gap-start](c)[gap-end]'), [1, 3], false],
    ['simple, text for number', question('simple', [2]), ['2'], true],
    ['simple, as a record', question('simple', [2]), [{ value: 2 }], true],
    ['simple, wrong', question('simple', [2]), [1], false],
    ['simple, no number at all', question('simple', ['x'], ['x', 'y']), ['x'], false],
    ['simple, time ran out', question('simple', [2]), [-1], false],
    ['image map, both zones and a wrong one', question('image-map', [1, 2]), [1, 3, 2], true],
    ['image map, one of two zones', question('image-map', [1, 2]), [1], false],
    ['image map without right zones', question('image-map', []), [3], true],
    ['multiple, exactly the right ones', question('multiple', [1, 2]), [2, '1'], true],
    ['multiple, one too many', question('multiple', [1, 2]), [1, 2, 3], false],
    ['multiple, one missing', question('multiple', [1, 2]), [1], false],
    ['true or false', question('truefalse', [1], [0, 1]), [1], true],
    ['rating without right choices', question('satisfaction', []), [2], true],
    ['rating without right choices, no values', question('evaluation', []), [], true],
  ])('%s', (_, asked, values, expected) => {
    expect(isAnswerValid(asked, { values })).toBe(expected);
  });

  // A missing answer is refused before neutrality is considered, so even a survey needs one.
  it('only where there are question and answer', () => {
    expect(isAnswerValid(undefined, { values: [1] })).toBe(false);
    expect(isAnswerValid(survey, undefined)).toBe(false);
  });
});

// An answer may lie in either list of the record. 'shown' has an entry with empty values, the
// state of a question that is on screen and not yet answered.
describe('the learner’s record', () => {
  const record = {
    answers: [{ _questionId: 'end', values: [2] }],
    entryQuizzAnswers: [{ _questionId: 'shown', values: [] }],
  };

  it('gives the answer to a question', () => {
    expect(getAnswer(record, 'end')).toBe(record.answers[0]);
    expect(getAnswer(record, 'shown')).toBe(record.entryQuizzAnswers[0]);
    expect(getAnswer(record, 'other')).toBeUndefined();
    // The two empty results differ: undefined when both lists exist and neither has the question,
    // null when a list or the whole record is missing.
    expect(getAnswer({ answers: [] }, 'other')).toBeNull();
    expect(getAnswer(undefined, 'end')).toBeNull();
  });

  // Both questions are neutral, so `isAnswerValid` alone would call their empty values right;
  // `isQuestionAnswerValid` must also ask whether anything was answered.
  it('holds no right answer to a question that was only shown', () => {
    for (const shown of [
      { ...survey, _id: 'shown' },
      { ...question('satisfaction', []), _id: 'shown' },
    ]) {
      expect(hasQuestionBeenAnswered(record, 'shown')).toBe(false);
      expect(isQuestionAnswerValid(shown, record)).toBe(false);
    }
    expect(isQuestionAnswerValid({ ...question('simple', [2]), _id: 'end' }, record)).toBe(true);
  });
});

// These include questions that no values at all might seem to satisfy: a 'multiple' without good
// choices and a survey. Filtering, rather than checking one by one, makes a failure show which
// question passed.
it('an answer without values, as a tip stores a question that was shown, is not right', () => {
  const asked = [question('simple', [1]), question('multiple', []), swipe(2), { survey: true }];
  expect(asked.filter((each) => isAnswerValid(each, {}))).toEqual([]);
});

// 0 and '' are falsy yet valid tags, so a plain truth test on the tag would lose them. The marker
// in the text always holds text, hence the map's key for tag 2 is '2', while the good value stays
// the number 2.
it.each([2, '', 0])('a gap with the tag %j can be answered right', (tag) => {
  const gaps = [{ tag, choices: choices([2]) }];
  const asked: QuestionRecord = {
    type: 'gap-fill',
    gapFill: { text: `A $[gap-start](${tag})[gap-end].`, gaps },
  };
  expect([2, 1].map((value) => isAnswerValid(asked, { values: [value] }))).toEqual([true, false]);
  expect([...getGapFillGoodAnswerMap(asked)]).toEqual([[`${tag}`, 2]]);
});
