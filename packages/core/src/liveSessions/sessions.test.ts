/*
 * Checks the lookups over live sessions on hand-built records: which of them the learner sees, how
 * they fall into days, which one a code opens and what the presenter is told about answers. No
 * store or server runs; the selectors get a plain state built on `initialState`. The day headings
 * depend on the global dayjs locale, which is set back after each test.
 */
import dayjs from 'dayjs';
import { afterEach, expect, it } from 'vitest';
import { initialState } from '../state/rootState';
import type { LessonSessionRecord } from './records';
import {
  currentLessonSessions,
  getAvailablesLiveSessions,
  hasAvailablesLiveSessions,
  selectLiveSession,
} from './selectors';
import {
  getCurrentQuestionIdNumberOfAnswers,
  getQuestionIndex,
  getSessionByAccessCode,
  groupSessionsByDay,
  searchLiveSessionByCode,
} from './sessions';

afterEach(() => {
  dayjs.locale('en');
});

const session = (_id: string, fields: Partial<LessonSessionRecord> = {}): LessonSessionRecord => ({
  _id,
  _lessonId: 'lesson',
  ...fields,
});

it('lists the sessions of the learner’s lessons', () => {
  const sessions = {
    a: session('a', { visibilityModes: ['code'] }),
    b: session('b', { _lessonId: 'other' }),
  };
  // Only `lesson` is among the learner's lessons, so `b` falls out of the lists;
  // `selectLiveSession` looks through all sessions and still finds it.
  const state = {
    ...initialState,
    lessonSession: { ...initialState.lessonSession, lessonSessions: sessions },
    lessonsPrivate: { ...initialState.lessonsPrivate, lessonsPrivate: { lesson: { _id: 'lesson' } } },
  };
  expect(currentLessonSessions(state)).toEqual([sessions.a]);
  // One visibility mode is enough to keep `a` out here, while the check below ignores the modes.
  expect(getAvailablesLiveSessions(state)).toEqual([]);
  expect(hasAvailablesLiveSessions(state)).toBe(true);
  expect(selectLiveSession(state, 'b')).toBe(sessions.b);
});

it('groups sessions day by day, those of a day by room, in the language of the moment', () => {
  const at = (_id: string, startDate: string, room?: string) => session(_id, { startDate, room });
  const sessions = [
    at('april', '2026-04-01T10:00:00'),
    at('late', '2026-03-09T15:00:00', 'A'),
    at('tenth', '2026-03-10T08:00:00'),
    at('other', '2026-03-09T08:00:00', 'B'),
    at('early', '2026-03-09T09:00:00', 'A'),
  ];
  const grouped = () =>
    Object.entries(groupSessionsByDay(sessions)).map(([day, list]) => [day, list.map(({ _id }) => _id)]);
  // By time, 9 March runs other, early, late. The sort by room then puts A before B and, being
  // stable, keeps early before late.
  expect(grouped()).toEqual([
    ['March 9, 2026', ['early', 'late', 'other']],
    ['March 10, 2026', ['tenth']],
    ['April 1, 2026', ['april']],
  ]);
  // The same array comes again, so the memo behind the grouping must also heed the locale, or the
  // English headings would come back.
  dayjs.locale('fr');
  expect(grouped()[0][0]).toBe('9 mars 2026');
});

it('finds the session of a scanned or typed code', () => {
  const scanned = session('a', { codes: [{ type: 'qr', value: 'XY12' }] });
  const typed = session('b', { codes: [{ type: 'access', value: 'AB34' }] });
  const plain = session('c', { code: 'cd56' });
  const sessions = [scanned, typed, plain];
  expect(searchLiveSessionByCode(sessions, 'XY12')).toBe(scanned);
  expect(searchLiveSessionByCode(sessions, 'xy12')).toBeUndefined();
  expect(getSessionByAccessCode(sessions, 'ab34')).toBe(typed);
  expect(getSessionByAccessCode(sessions, 'cd56')).toBe(plain);
  // The code `XY12` is of type `qr`, which typing does not open, whatever the case.
  expect(getSessionByAccessCode(sessions, 'xy12')).toBeUndefined();
  expect(getSessionByAccessCode(sessions, '')).toBeUndefined();
});

it('tells the presenter how many have answered', () => {
  const answerStats = [{ _questionId: 'q', nbParticipants: 0 }];
  const asking = (_currentQuestionId?: string) =>
    session('a', { statusData: { _currentQuestionId }, resultData: { answerStats } });
  // A count of 0 is an answer and must not turn into null.
  expect(getCurrentQuestionIdNumberOfAnswers(asking('q'))).toBe(0);
  expect(getCurrentQuestionIdNumberOfAnswers(asking('r'))).toBeNull();
  expect(getCurrentQuestionIdNumberOfAnswers(asking())).toBeNull();
  expect(getCurrentQuestionIdNumberOfAnswers(session('a'))).toBeNull();
  // A list without the question gives -1, but no list at all gives 0.
  expect([getQuestionIndex([{ _id: 'q' }], 'r'), getQuestionIndex(null, 'q')]).toEqual([-1, 0]);
});
