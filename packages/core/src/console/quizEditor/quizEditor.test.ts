/*
 * Runs the quiz edits on one lesson and looks at the lesson that each would store. The first
 * tables check the order of questions and the fields of one question, and the last checks edits
 * that must come to nothing. `outcomeOf` gives the resulting lesson, or undefined when the edit
 * changes nothing.
 */
import { expect, test } from 'vitest';
import type { LessonRecord } from '../../lessons/records';
import type { QuestionRecord } from '../../quizzes/records';
import type { Thunk } from '../../state/store';
import { frozen, outcomeOf } from '../editor/testing';
import * as diagnostics from './diagnostics';
import * as gaps from './gaps';
import * as questions from './questions';
import { selectQuestionType } from './questionTypes';
import * as quizzes from './quizzes';
import * as swipe from './swipeCards';

/**
 * The values 0 and 4 leave a hole, so that a new choice's value can be told from the number of
 * choices.
 */
const simple: QuestionRecord = {
  _id: 'simple',
  type: 'simple',
  title: 'Which soil?',
  choices: [
    { value: 0, label: 'Clay', good: true },
    { value: 4, label: 'Sand' },
  ],
};
const cards: QuestionRecord = { _id: 'cards', type: 'swipecards', swipeCards: { cards: [{ name: 'Rose' }] } };
/**
 * One tag is a number and one a string, because lookups must treat 1 and '1' alike.
 */
const gapped: QuestionRecord = {
  _id: 'gaps',
  type: 'gap-fill',
  gapFill: { gaps: [{ tag: 1 }, { tag: 'b' }] },
};
/**
 * A simple question without a title is what `addQuestionsToQuizz` replaces when it comes last.
 */
const untouched: QuestionRecord = { _id: 'untouched', type: 'simple' };

/**
 * The cases share this lesson, so an edit has to build a new one instead of writing into it.
 */
const lesson = frozen<LessonRecord>({
  _id: 'l',
  chapters: [{ quizz: { type: 'question-list', questions: [simple, cards, gapped, untouched] } }],
});

const quizAfter = (edit: Thunk<unknown>) => outcomeOf(edit)?.chapters?.[0]?.quizz;

// Swapping 0 and 2 exchanges two questions and leaves 'cards' in the middle; moving 0 to 2 shifts
// 'cards' and 'gaps' forward. The survey loses the swipe cards and the gap-fill question, which
// its rules do not admit.
test.each<[string, Thunk<unknown>, readonly string[]]>([
  ['swapped', quizzes.swapQuestion(lesson, 0, 'quizz', 0, 2), ['gaps', 'cards', 'simple', 'untouched']],
  ['moved', quizzes.moveQuestion(lesson, 0, 'quizz', 0, 2), ['cards', 'gaps', 'simple', 'untouched']],
  ['narrowed to a survey’s', quizzes.updateQuizzType(lesson, 0, 'quizz', 'survey'), ['simple', 'untouched']],
  [
    'added in place of an untouched one',
    quizzes.addQuestionsToQuizz(lesson, 0, 'quizz', [{ _id: 'new' }]),
    ['simple', 'cards', 'gaps', 'new'],
  ],
])('questions are %s', (_, edit, ids) => {
  expect(quizAfter(edit)?.questions?.map(({ _id }) => _id)).toEqual(ids);
});

// The number is the position of the question to look at after the edit.
test.each<[string, Thunk<unknown>, number, object]>([
  [
    'a new right answer unmarks the old one',
    questions.updateLessonQuestionSimpleCorrectAnswer(lesson, 0, 'quizz', 0, { value: 4, good: true }),
    0,
    { choices: [{ good: false }, { label: 'Sand', good: true }] },
  ],
  [
    'a new choice gets an unused value',
    questions.addAnswerToQuestion(lesson, 0, 0, 'quizz'),
    0,
    { choices: [{}, {}, { value: 5 }] },
  ],
  [
    'another type keeps the labels',
    selectQuestionType(lesson, 0, 0, 'quizz', 'multiple'),
    0,
    { type: 'multiple', choices: [{ label: 'Clay', good: false }, { label: 'Sand' }, {}, {}] },
  ],
  [
    'a title behind the last question makes a new one',
    questions.updateLessonQuestionTitle(lesson, 0, 4, 'quizz', 'More?'),
    4,
    { type: 'simple', title: 'More?' },
  ],
  [
    'an added card is one blank card',
    swipe.addLessonQuestionSwipeCardsCard(lesson, 0, 'quizz', 1),
    1,
    { swipeCards: { cards: [{ name: 'Rose' }, { name: '', choice: 0 }] } },
  ],
  [
    'a gap is found by its tag, text or number',
    gaps.removeGapFromQuestion(lesson, 0, 2, 'quizz', '1'),
    2,
    { gapFill: { gaps: [{ tag: 'b' }] } },
  ],
  [
    'choices count for a theme by their place',
    diagnostics.updateThemesForQuestion(lesson, 0, 'quizz', 0, { _id: 'theme' }),
    0,
    { choices: [1, 2].map((points) => ({ diagnosticInfos: [{ _themeId: 'theme', points }] })) },
  ],
])('%s', (_, edit, index, expected) => {
  // Fields left out of the expectation are not compared, but arrays must have the same length.
  // `[{}, {}, { value: 5 }]` thus asks for exactly three choices and checks the value of the last.
  expect(quizAfter(edit)?.questions?.[index]).toMatchObject(expected);
});

test('without a theme the entry is made all the same', () => {
  const [question] = quizAfter(diagnostics.updateThemesForQuestion(lesson, 0, 'quizz', 0))?.questions ?? [];
  // `toStrictEqual` tells a missing `_themeId` from one that is set to undefined, which `toEqual`
  // would let pass.
  expect(question?.choices?.[0]?.diagnosticInfos).toStrictEqual([{ points: 1 }]);
});

test('on a chapter without that quiz, adding first only creates it', () => {
  // The empty list shows that no question was added along with the quiz.
  expect(outcomeOf(quizzes.addQuestionToQuizz(lesson, 0, 'entryQuizz'))?.chapters?.[0]?.entryQuizz).toEqual({
    questions: [],
  });
});

// Position -1 is refused even though the title edit can make a missing question, as it does at
// position 4 above.
test.each<[string, Thunk<unknown>]>([
  ['question -1', questions.updateLessonQuestionTitle(lesson, 0, -1, 'quizz', 'x')],
  ['a missing chapter', quizzes.updateQuizzRandom(lesson, 1, 'quizz', true)],
  ['an unknown choice', questions.updateLessonQuestionAnswer(lesson, 0, 'quizz', 0, { value: 9 })],
  ['an unknown tag', gaps.updateGapChoices(lesson, 0, 2, 'quizz', 'z', [])],
  ['a missing theme', diagnostics.removeThemeQuizzDiagnostic(lesson, 0, 'quizz', 0)],
])('%s changes nothing', (_, edit) => {
  // Undefined means that no lesson came out at all, not that an equal copy did.
  expect(outcomeOf(edit)).toBeUndefined();
});
