/*
 * Drives the presenter's steps over a small lesson with four questions and checks the status that
 * they send. A bare dispatch runs the thunks without a store, and `sent` returns what reached the
 * spy, so the status from one step can be fed into another.
 */
import { expect, it, vi } from 'vitest';
import type { LessonRecord } from '../lessons/records';
import { initialState } from '../state/rootState';
import type { Dispatch, Thunk } from '../state/store';
import type { LiveStatus, LiveStatusData } from './records';
import { type LiveStep, nextStep, pauseLive, playLive, prevStep, startLive } from './steps';

/**
 * Two ids change the question: `survey` asks for an opinion and so brings no ranking, while `self`
 * has a choice with a diagnostic theme and still brings one.
 */
const quiz = (...ids: string[]) => ({
  questions: ids.map((_id) => ({
    _id,
    type: 'simple' as const,
    survey: _id === 'survey',
    choices: [{ value: 1, diagnosticInfos: _id === 'self' ? [{ _themeId: 'patience' }] : [] }],
  })),
});
const lesson = {
  chapters: [
    { _id: 'text' },
    { _id: 'one', quizz: quiz('survey'), entryQuizz: quiz('entry') },
    { _id: 'two', quizz: quiz('self', 'last') },
  ],
};

/**
 * Passes itself on, since a step dispatches a second thunk that does the sending.
 */
const dispatch = ((thunk: Thunk<unknown>) => thunk(dispatch, () => initialState)) as Dispatch;

function sent(step: LiveStep, statusData?: LiveStatusData, of: Pick<LessonRecord, 'chapters'> = lesson) {
  const send = vi.fn<(status: LiveStatusData) => void>();
  const isSent = dispatch(step(of, { _id: 'session', _lessonId: 'lesson', statusData }, send));
  // The returned flag and the spy must agree: one call for true, none for false.
  expect(send).toHaveBeenCalledTimes(isSent ? 1 : 0);
  return send.mock.lastCall?.[0];
}

const at = (screen: LiveStatus, question: string): LiveStatusData => ({
  presenterScreen: screen,
  clientScreen: screen,
  _currentQuestionId: question,
  _currentChapterId: ['self', 'last'].includes(question) ? 'two' : 'one',
});

const STEPS = { startLive, nextStep, prevStep };

// The sequence is entry, survey, self, last, as the entry question comes before the quiz of its
// chapter. `deleted` is in no quiz, so the step falls back to the first question of chapter `one`,
// which is `entry`.
it.each<[keyof typeof STEPS, LiveStatus, string, LiveStatus, string]>([
  ['startLive', 'wait', 'last', 'question', 'last'],
  ['nextStep', 'question', 'entry', 'result', 'entry'],
  ['nextStep', 'result', 'entry', 'ranking', 'entry'],
  ['nextStep', 'ranking', 'entry', 'question', 'survey'],
  ['nextStep', 'result', 'survey', 'question', 'self'],
  ['nextStep', 'result', 'self', 'ranking', 'self'],
  ['nextStep', 'ranking', 'last', 'finished', 'last'],
  ['nextStep', 'finished', 'entry', 'finished', 'entry'],
  ['nextStep', 'question', 'deleted', 'result', 'entry'],
  ['prevStep', 'finished', 'last', 'ranking', 'last'],
  ['prevStep', 'ranking', 'last', 'result', 'last'],
  ['prevStep', 'result', 'last', 'question', 'last'],
  ['prevStep', 'question', 'self', 'ranking', 'survey'],
  ['prevStep', 'question', 'entry', 'wait', 'entry'],
  ['prevStep', 'wait', 'entry', 'wait', 'entry'],
])('%s goes from %s of %s to %s of %s, paused as before', (step, screen, question, ...after) => {
  expect(sent(STEPS[step], { ...at(screen, question), paused: true })).toEqual({
    ...at(...after),
    paused: true,
    updateTime: expect.stringMatching(/\.\d{3}Z$/),
  });
});

it('starts at the first question that there is, and not at all without one', () => {
  // Without a status the default one names neither question nor chapter, so the start falls to the
  // first question of the lesson.
  expect(sent(startLive)).toMatchObject(at('question', 'entry'));
  expect(sent(startLive, undefined, { chapters: [{ _id: 'text' }] })).toBeUndefined();
});

it('pauses and plays where it stands', () => {
  const paused = sent(pauseLive, at('result', 'last'));
  expect(paused).toMatchObject({ ...at('result', 'last'), paused: true });
  expect(sent(playLive, paused)).toMatchObject({ ...at('result', 'last'), paused: false });
});
