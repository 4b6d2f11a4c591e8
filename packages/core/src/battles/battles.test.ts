/*
 * Checks battles from three sides: the outcome read from stored scores, the names given to both
 * players, and the life of a battle in the app's own reducers before and after the server has
 * stored it. The last group gets a new store and a new battle before each test, so no points or
 * queued moves carry over.
 */
import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import { beforeEach, describe, expect, it } from 'vitest';
import { updateActiveLesson } from '../progress/actions';
import type { BattleRecord } from '../progress/records';
import { replyQuizz } from '../progress/replies';
import { finishLesson } from '../progress/run';
import { SEND_CREATE_BATTLE } from '../state/actionTypes';
import { resolvedAction } from '../state/lifecycle';
import { createBattle } from './factories';
import * as outcome from './outcome';
import * as selectors from './selectors';
import { startBattle } from './thunks';

const question = { _id: 'q', type: 'simple' as const, choices: [{ value: 1, good: true }, { value: 2 }] };
const lesson = { _id: 'lesson', chapters: [{ _id: 'c', quizz: { questions: [question] } }] };
const me = { _id: 'me' };

describe('the outcome by the server’s scores', () => {
  // Builds one user for each pair. The second number is the progress and defaults to 100, which
  // counts as finished; [10, 60] is therefore a side that still plays.
  const between = (...sides: [score: number, achieved?: number][]): BattleRecord => ({
    clientId: 'b',
    _lessonId: 'lesson',
    users: sides.map(([score, achieved = 100], i) => ({
      _userId: ['me', 'other'][i],
      lessonActive: { _lessonId: 'lesson', score, achieved, answers: [{ _questionId: 'q', values: [1] }] },
    })),
  });
  // The flags stand for won, lost, draw and perfect, in this order. [20] against [10] is won and
  // perfect at once. While the opponent plays or is missing, all four stay false, even with 20
  // points on the own side.
  it.each([
    ['won', between([20], [10]), [true, false, false, true]],
    ['lost', between([10], [20]), [false, true, false, false]],
    ['a draw', between([10], [10]), [false, false, true, false]],
    ['a draw at nothing', between([0], [0]), [false, false, true, false]],
    ['open while the other plays', between([20], [10, 60]), [false, false, false, false]],
    ['open without an opponent', between([20]), [false, false, false, false]],
  ])('is %s', (_, battle, expected) => {
    const { isBattleWon, isBattleLost, isBattleDraw, isBattlePerfect } = outcome;
    const rules = [isBattleWon, isBattleLost, isBattleDraw, isBattlePerfect];
    expect(rules.map((rule) => rule(battle, me))).toEqual(expected);
  });
});

// Alias or userName goes before email, and email before login; the name is cut at the @. An
// opponent with none of these becomes 'anonyme'.
it.each([
  [{ alias: 'Maya', email: 'm@x' }, { userName: 'Théo', email: 't@x' }, ['Maya', 'Théo']],
  [{ email: 'maya.l@x.org' }, { email: 'theo@x.org' }, ['maya.l', 'theo']],
  [{ login: 'maya' }, {}, ['maya', 'anonyme']],
])('names the players %o and %o', (user, opponent, names) => {
  const { users } = createBattle(lesson, user, opponent);
  expect(users.map(({ userName }) => userName)).toEqual(names);
  expect(users[0].lessonActive?.clientId).not.toBe(users[1].lessonActive?.clientId);
});

describe('a battle that the server does not know yet', () => {
  // configureStore() gives back a function that takes the reducers, hence the ReturnType twice.
  let store: ReturnType<ReturnType<typeof configureStore>>;
  let battle: BattleRecord;
  beforeEach(() => {
    store = configureStore()(buildReducers());
    battle = store.dispatch(startBattle(lesson, { _id: 'other' }));
  });
  // Reads the state anew at each call, so it shows the side after the latest move. The learner is
  // users[0], since createBattle puts the challenger first.
  const own = () =>
    selectors.currentUserLessonActive(store.getState(), battle.clientId, battle.users[0]._userId);

  it('is played like any other, on its own queue', () => {
    const opened = own();
    if (!opened) throw new Error('No side');
    store.dispatch(replyQuizz(lesson, opened, question, 0, [1], 'quizz'));
    expect(own()).toMatchObject({ answers: [{ _questionId: 'q', values: [1] }] });
    // Finishing a second time must not add points: the profile ends at 20, the same number that
    // the battle counts for this side.
    for (let i = 0; i < 2; i++) store.dispatch(finishLesson({ lesson, lessonActive: opened }));
    const state = store.getState();
    expect(own()).toMatchObject({ achieved: 100, answers: [{ _questionId: 'q' }] });
    expect(state.userProfile.points).toBe(10 + 10);
    // Moves in a battle are kept apart from ordinary runs, so nothing may show up here.
    expect(state.lessonsActive.lessonsActiveTemp).toEqual({});
    const { clientId, users } = battle;
    expect(selectors.scoreForCurrentUserInBattle(state, clientId, users[0]._userId, lesson)).toBe(20);
    // The opponent has not played yet. Unlike isBattleWon, this selector compares the points of
    // the moment and does not wait for both sides.
    expect(selectors.hasUserWonBattle(state, clientId, users[0]._userId, 'other', lesson)).toBe(true);
  });

  it('is listed once, also when the server has it', () => {
    const stored = { ...battle, _id: 'stored' };
    // With 'unlike' as the clientId in the last argument the queued battle is not removed, so the
    // queued and the stored copy exist side by side.
    store.dispatch(resolvedAction(SEND_CREATE_BATTLE, stored, { ...battle, clientId: 'unlike' }));
    const state = store.getState();
    expect(Object.values(state.battles.tempBattles)).toHaveLength(1);
    // Both copies share one key, and the stored one replaces the queued one in the overlay.
    expect(Object.values(selectors.selectBattles(state))).toEqual([stored]);
    expect(Object.values(selectors.battleAwaitigOpponent(state, battle.users[0]._userId))).toEqual([stored]);
    expect(selectors.ongoingBattlesForLesson(state, 'lesson')).toEqual({ [battle.clientId]: stored });
    expect(selectors.concludedBattles(state)).toEqual({});
    const [side] = battle.users;
    if (side.lessonActive) store.dispatch(updateActiveLesson(side.lessonActive));
    // toBe asks for the very same object: a move changes neither the stored nor the queued
    // battles, so the memoised selection must be given again.
    expect(selectors.ongoingBattles(store.getState())).toBe(selectors.ongoingBattles(state));
  });
});
