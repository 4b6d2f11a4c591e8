import { sampleId } from '@meridane/server/content/ids';
import { chainsaw } from '@meridane/server/content/lessons/chainsaw';
import { firstSaturday } from '@meridane/server/content/lessons/firstSaturday';
import { holdBack } from '@meridane/tests/login';
import { openStore, run, runAll } from '@meridane/tests/openStore';
import { firstValueFrom, of, Subject } from 'rxjs';
import { expect, it } from 'vitest';
import { pullChapters } from '../lessons/actions';
import { getLessonFromId } from '../lessons/selectors';
import { startLesson } from '../progress/run';
import { getAnswer } from '../quizzes/answers';
import { fetchAll } from '../sync/fetchAll';
import { matchesOfReads, searchFromTypedCode } from './codes';
import { bindRunToSession, getCurrentQuestion, replyLive } from './participation';
import { selectLiveSession } from './selectors';
import { fetchLessonSessions, updateLiveSession } from './thunks';

const SESSION = sampleId('session', 2);

async function openLoaded() {
  const opened = await openStore({ as: 'learner' });
  await run(fetchAll());
  await run(pullChapters([firstSaturday._id]));
  const lessonOf = (id = firstSaturday._id) => getLessonFromId(opened.store.getState(), id) ?? expect.fail();
  return { ...opened, lessonOf };
}

it('puts the learner’s own run aside, and keeps the session’s', async () => {
  const { store, lessonOf } = await openLoaded();
  store.dispatch(startLesson(store.getState().userProfile, lessonOf()));
  const own = lessonOf().lessonActive;
  store.dispatch(bindRunToSession(lessonOf(), SESSION));
  const bound = lessonOf().lessonActive;
  expect(bound?._lessonSessionId).toBe(SESSION);
  expect(bound?.clientId).not.toBe(own?.clientId);
  store.dispatch(bindRunToSession(lessonOf(), SESSION));
  expect(lessonOf().lessonActive).toBe(bound);
});

it.each([
  ['an answer is final', 0, [[2], [1], [2], undefined], [2], 5],
  ['so is a time that has run out', 0, [undefined, [2]], [-1], 0],
  ['an opinion may be changed, but not by the clock', 2, [[1], [2], undefined], [2], 0],
])('%s', async (_, chapterIndex, replies, values, points) => {
  const { store, lessonOf } = await openLoaded();
  const { _id, entryQuizz, quizz } = firstSaturday.chapters[chapterIndex];
  const questionId = (entryQuizz ?? quizz)?.questions[0]._id;
  const status = { _currentChapterId: _id, _currentQuestionId: questionId };
  const asked = getCurrentQuestion(lessonOf(), status) ?? expect.fail();
  const pointsNow = () => store.getState().userProfile.points ?? 0;
  const before = pointsNow();
  store.dispatch(bindRunToSession(lessonOf(), SESSION));
  for (const reply of replies) store.dispatch(replyLive(firstSaturday._id, asked, reply));
  expect(getAnswer(lessonOf().lessonActive, questionId)?.values).toEqual(values);
  expect(pointsNow() - before).toBe(points);
});

it('keeps what a push has not changed', async () => {
  const { store } = await openLoaded();
  const held = () => selectLiveSession(store.getState(), SESSION) ?? expect.fail();
  const before = held();
  store.dispatch(updateLiveSession({ ...structuredClone(before), resultData: { users: 3 } }));
  expect(held().resultData).toEqual({ users: 3 });
  expect(held().location).toBe(before.location);
});

it('a list of sessions that comes late undoes nothing that the room has told meanwhile', async () => {
  const { store, server } = await openLoaded();
  const known = (id: string) => selectLiveSession(store.getState(), id);
  const session = known(SESSION) ?? expect.fail();
  const answer = holdBack(server, 'GET /user/lesson-sessions');
  const listed = run(fetchLessonSessions());
  store.dispatch(updateLiveSession({ ...session, resultData: { users: 3 } }));
  store.dispatch(updateLiveSession({ ...session, _id: 'by code' }));
  answer();
  await listed;
  expect([known(SESSION)?.resultData, known('by code')?._id]).toEqual([{ users: 3 }, 'by code']);
  await run(fetchLessonSessions());
  expect([known(SESSION)?.resultData, known('by code')]).toEqual([session.resultData, undefined]);
});

it('finds a session by a typed code, and asks the server only for what it does not know', async () => {
  const { store, server } = await openLoaded();
  const typed = async (text: string) => (await run(searchFromTypedCode(text)))?.liveSession?.code;
  const asked = () =>
    server.received('GET /user/lesson-sessions/code/*').map(({ path }) => path.split('/').at(-1));
  expect([await typed('Leads'), await typed('INVITED'), asked()]).toEqual(['leads', 'invited', []]);
  expect([await typed('nothing'), await typed('Extra'), asked()]).toEqual([
    undefined,
    'extra',
    ['nothing', 'Extra'],
  ]);

  server.disturb('GET /user/lesson-sessions/code/*', { kind: 'answer', status: 200, text: '{}' }, 1);
  expect(await typed('empty')).toBeUndefined();
  expect(store.getState().lessonSession.lessonSessions).not.toHaveProperty('undefined');
  server.disturb('GET /user/lesson-sessions/code/*', { kind: 'refuse', status: 500, answer: {} });
  await expect(typed('failing')).rejects.toMatchObject({ status: 500 });
  expect(await runAll(matchesOfReads(of('failing')))).toEqual([]);
});

it('unlocks a lesson with the first read of a burst', async () => {
  const { store, lessonOf } = await openLoaded();
  const matches = await runAll(matchesOfReads(of('', '4006381333931', '4006381333931', 'LIFT42')));
  expect(matches.map(({ lesson }) => [lesson._id, lesson.lessonActive])).toEqual([[chainsaw._id, undefined]]);
  expect(lessonOf(chainsaw._id).lessonActive).toBeDefined();

  // A scanner that is closed leaves its request to end.
  const reads = new Subject<string>();
  const reading = store.dispatch(matchesOfReads(reads)).subscribe();
  reads.next('EXTRA');
  reading.unsubscribe();
  await expect.poll(() => store.getState().lessonSession.status).toBe('loading-success');
  expect((await firstValueFrom(store.dispatch(matchesOfReads(of('EXTRA'))))).liveSession?.code).toBe('extra');
});
