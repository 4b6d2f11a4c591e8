/*
 * Checks quizzes at three levels: a single quiz, the entry and end quiz of a chapter, and all
 * quizzes of a lesson. Small builders make questions and answers, and each test hands plain
 * objects to the functions, so nothing is loaded or stored. The cases pin down which questions are
 * played, when a quiz counts as present, how points add up, how one question leads to the next,
 * and what comes back when data is missing. The source of random numbers is the one state shared
 * between tests, and it is reset after each.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { setRandom } from '../../common/random';
import * as quizzes from '../../quizzes/quiz';
import type { QuestionRecord, QuizRecord } from '../../quizzes/records';
import * as chapters from './chapterQuizzes';
import * as lessons from './lessonQuizzes';
import { totalScore } from './points';

/**
 * Choice 1 is right and choice 2 is wrong, unless a test passes its own choices.
 */
const ask = (_id: string, more: Partial<QuestionRecord> = {}): QuestionRecord => ({
  _id,
  type: 'simple',
  choices: [{ value: 1, good: true }, { value: 2 }],
  ...more,
});
/**
 * Makes one question per letter, with the letter as its id: 'abc' gives three.
 */
const askAll = (ids: string) => [...ids].map((id) => ask(id));
/**
 * Gives the right answer by default; pass 2 for a wrong one.
 */
const answer = (_questionId: string, value = 1) => ({ _questionId, values: [value] });

// A test below fixes the random number; without this call its value would reach the tests that
// follow.
afterEach(() => setRandom());

describe('a quiz that draws', () => {
  const quiz: QuizRecord = { random: true, questionNumber: 3, questions: askAll('abcdefghij') };
  const chapter = { entryQuizz: { questions: askAll('z') }, quizz: quiz };
  const lesson = { chapters: [chapter] };
  // The draw is stored as h, b, d, which is not the order of the quiz, so that the test can tell
  // the two orders apart.
  const record = {
    drawQuestions: ['h', 'b', 'd'],
    answers: [answer('b'), answer('d')],
    entryQuizzAnswers: [],
  };

  it('plays its drawn questions in its own order, in every count of the chapter', () => {
    expect(quizzes.selectedQuestions(quiz, record).map(({ _id }) => _id)).toEqual(['b', 'd', 'h']);
    // A copy of the record that holds the same draw must give the very same array, not just an
    // equal one.
    expect(quizzes.selectedQuestions(quiz, record)).toBe(quizzes.selectedQuestions(quiz, { ...record }));
    // The index counts among the drawn questions b, d, h: the first two are answered, so h at 2 is
    // next.
    expect(quizzes.getFirstUnansweredQuizzQuestion(quiz, record)).toBe(2);
    // With the record, the three drawn questions and the one of the entry quiz count; without it,
    // as in the next line, all ten and that one make 11.
    expect(chapters.nbQuestions(chapter, record)).toBe(4);
    expect(lessons.nbQuestions(lesson)).toBe(11);
    const complete = { ...record, answers: [...record.answers, answer('h')] };
    expect(quizzes.isQuizzCompleted(quiz, complete)).toBe(true);
    expect(quizzes.isQuizzValid(quiz, complete)).toBe(true);
  });

  it('plays all its questions for a record without a draw', () => {
    expect(quizzes.nbQuestions(quiz, { answers: [] })).toBe(10);
  });

  it('draws as many as asked, or all it has', () => {
    // The entry quiz is not listed, as it has no random flag.
    expect(lessons.randomQuizzes(lesson)).toEqual([quiz]);
    expect(new Set(quizzes.getRandomQuestions(quiz, 3)).size).toBe(3);
    expect(new Set(quizzes.getRandomQuestions(quiz, 20)).size).toBe(10);
    expect(quizzes.getRandomQuestions(quiz, -1)).toEqual([]);
    // Of ten questions, 0.95 must pick the last, at index 9. The call names no number and gets a
    // single question.
    setRandom(() => 0.95);
    expect(quizzes.getRandomQuestions(quiz)).toEqual([quiz.questions?.[9]]);
  });
});

describe('a chapter has a quiz', () => {
  const card = { cards: [{ choice: 1 }] };
  const text = 'A $[gap-start](a)[gap-end].';
  const gap = { tag: 'a', choices: [{ value: 1 }] };
  // Parsed from JSON because the type checker would refuse a literal with a type it doesn't know.
  const newer: QuestionRecord = JSON.parse('{ "_id": "a", "type": "hologram", "choices": [{ "value": 1 }] }');
  // What makes a question playable depends on its type. Swipe cards count with an empty list of
  // choices, while an image map without a picture or a text without gaps fails although ask gives
  // it two choices.
  it.each<[string, QuestionRecord[] | undefined, boolean]>([
    ['without questions', undefined, false],
    ['whose first question has choices', [ask('a')], true],
    ['whose first question has none', [ask('a', { choices: [] }), ask('b')], true],
    ['whose only question has none', [ask('a', { choices: [] })], false],
    ['without a name to keep its answer under', [ask('')], false],
    ['of a type from a newer version', [newer], false],
    ['of a scale of one level', [ask('a', { type: 'evaluation', choices: [{ value: 1 }] })], false],
    ['of an image map without a picture', [ask('a', { type: 'image-map' })], false],
    ['of swipe cards alone', [ask('a', { type: 'swipecards', choices: [], swipeCards: card })], true],
    ['of swipe cards without cards', [ask('a', { type: 'swipecards', swipeCards: { cards: [] } })], false],
    ['of gaps', [ask('a', { type: 'gap-fill', gapFill: { text, gaps: [gap] } })], true],
    [
      'of a gap without words',
      [ask('a', { type: 'gap-fill', gapFill: { text, gaps: [{ tag: 'a' }] } })],
      false,
    ],
    ['of a text without gaps', [ask('a', { type: 'gap-fill' })], false],
  ])('%s', (_, questions, expected) => {
    expect(chapters.chapterHasEndQuizz({ quizz: { questions } })).toBe(expected);
  });
});

describe('points', () => {
  // The numbers are the points as entry quiz and as end quiz. A question without points of its own
  // gives 5 or 10, so with one unset and one worth 2 the sums are 5 + 2 = 7 and 10 + 2 = 12. The
  // limit of 3 counts three of the four questions: 15 and 30.
  it.each<[string, QuizRecord, number, number]>([
    ['defaults', { questions: askAll('ab') }, 10, 20],
    ['points of 1 count as unset', { questions: [ask('a', { points: 1 }), ask('b', { points: 2 })] }, 7, 12],
    ['surveys give none', { questions: [ask('a', { survey: true, points: 5 })], points: 3 }, 3, 3],
    ['a limit caps them', { questions: askAll('abcd'), questionNumber: 3 }, 15, 30],
  ])('%s', (_, quiz, asEntry, asEnd) => {
    expect(quizzes.getPoints(quiz, true)).toBe(asEntry);
    expect(quizzes.getPoints(quiz)).toBe(asEnd);
  });

  it('of a lesson come with and without those for completing it', () => {
    const lesson = {
      points: 40,
      chapters: [
        { points: 7, entryQuizz: { questions: askAll('a') }, quizz: { questions: askAll('b') } },
        {},
      ],
    };
    // 40 for the lesson, 7 for the chapter, 5 for the entry question and 10 for the end question;
    // the empty chapter adds nothing. Questions alone leave 5 + 10 = 15.
    expect(totalScore(lesson)).toBe(62);
    expect(totalScore(lesson, true)).toBe(15);
    // The lesson names no points, so the 10 are the default for completing it, which a missing
    // lesson gives as well.
    expect(totalScore({ chapters: [{ points: 0 }, {}] })).toBe(10);
    expect(totalScore({ chapters: [{ points: 0 }, {}] }, true)).toBe(0);
    expect(totalScore(undefined)).toBe(10);
  });
});

describe('across a lesson', () => {
  const [a, b, c] = askAll('abc');
  // Question a ends the first chapter, b and c open the second, so a step from a to b crosses both
  // chapter and kind of quiz.
  const lesson = {
    chapters: [
      { _id: '1', quizz: { questions: [a] } },
      { _id: '2', entryQuizz: { questions: [b, c] } },
    ],
  };
  const questions = lessons.getQuestions(lesson);

  it('walks from question to question', () => {
    expect(lessons.getNextQuestion(lesson, questions)?.question).toBe(a);
    expect(lessons.getNextQuestion(lesson, questions, a)).toEqual({
      question: b,
      chapter: lesson.chapters[1],
    });
    expect(lessons.getNextQuestion(lesson, questions, c)).toBeNull();
    // A question that is not in the list starts the walk again at the first one.
    expect(lessons.getNextQuestion(lesson, questions, ask('other'))?.question).toBe(a);
    expect(lessons.getPrevQuestion(lesson, questions, b)?.question).toBe(a);
    expect(lessons.getPrevQuestion(lesson, questions, a)).toBeNull();
  });

  it('finds and judges answers in the quiz they were given in', () => {
    // The answer to a is wrong and belongs to an end quiz; the one to c is right and belongs to an
    // entry quiz.
    const record = { answers: [answer('a', 2)], entryQuizzAnswers: [answer('c')] };
    expect(lessons.getEntryQuizAnswer(lesson, record, 1, 1)).toBe(record.entryQuizzAnswers[0]);
    expect(lessons.isEntryQuizzAnswerValid(lesson, record, 1, 1)).toBe(true);
    expect(lessons.isEndQuizzAnswerValid(lesson, record, 0)).toBe(false);
    expect(lessons.getEndQuizAnswer(lesson, record, 5)).toBeUndefined();
    // Only c is answered, so b at index 0 is the first open question. The second chapter has no
    // end quiz, which gives -1.
    expect(lessons.getFirstUnansweredEntryQuizzQuestion(lesson, record, 1)).toBe(0);
    expect(lessons.getFirstUnansweredEndQuizzQuestion(lesson, record, 1)).toBe(-1);
  });

  it('finds self-evaluations whose choices count for one of their themes', () => {
    // The choice counts only if its theme id is among the quiz's own themes, here just 't'.
    const quiz = (theme: string): QuizRecord => ({
      type: 'diagnostic',
      diagnostic: { themes: [{ _id: 't' }] },
      questions: [ask('d', { choices: [{ value: 1, diagnosticInfos: [{ _themeId: theme }] }] })],
    });
    const [entryQuizz, quizz] = [quiz('t'), quiz('t')];
    // Within a chapter the end quiz is listed before the entry quiz.
    expect(lessons.getLessonDiagnosticsQuizz({ chapters: [{ entryQuizz, quizz }] })).toEqual([
      quizz,
      entryQuizz,
    ]);
    expect(lessons.hasAnyDiagnosticQuizz({ chapters: [{ quizz: quiz('other') }] })).toBe(false);
  });
});

it('gives empty values where lesson, chapter or quiz are missing', () => {
  expect(lessons.getChapterById({}, 'a')).toBeNull();
  expect(lessons.getQuestions(undefined)).toEqual([]);
  expect(lessons.getNextQuestion(undefined, [])).toBeNull();
  expect(chapters.getQuizzName(undefined, 'a')).toBeNull();
  expect(chapters.getQuizzForQuestionId({}, 'a')).toBeNull();
  expect(chapters.isAnswerValid(undefined, answer('a'))).toBe(false);
  expect(quizzes.nbLife({ lifeNumber: 0 })).toBe(1);
  expect(quizzes.selectedQuestions(undefined, undefined)).toEqual([]);
  // Without a record nothing is completed; with an empty record, a quiz without questions is,
  // since none is left open.
  expect(quizzes.isQuizzCompleted({}, undefined)).toBe(false);
  expect(quizzes.isQuizzCompleted({}, {})).toBe(true);
});
