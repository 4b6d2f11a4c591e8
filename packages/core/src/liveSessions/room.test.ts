/*
 * Exercises live sessions on a store that talks to a test server: which run an answer lands on,
 * what the clock may record, how pushes and fetched lists combine, and what typed or scanned codes
 * open. Each test begins with openLoaded, so lessons and sessions are present before it dispatches
 * anything. The outcome is then read from the store, the server's runs or the requests received.
 */
import { sampleId } from '@meridane/server/content/ids';
import { chainsaw } from '@meridane/server/content/lessons/chainsaw';
import { firstSaturday } from '@meridane/server/content/lessons/firstSaturday';
import { runsOf } from '@meridane/server/routes/activeLessons';
import type { LearningServer } from '@meridane/server/server';
import { holdBack } from '@meridane/tests/login';
import { openStore, run, runAll } from '@meridane/tests/openStore';
import { firstValueFrom, of, Subject } from 'rxjs';
import { expect, it, onTestFinished } from 'vitest';
import { now } from '../common/clock';
import { pullChapters } from '../lessons/actions';
import { getLessonFromId } from '../lessons/selectors';
import { startLesson } from '../progress/run';
import { getBonusForQuestion, SUPERFAST_BONUS } from '../progress/score';
import { getAnswer } from '../quizzes/answers';
import { fetchAll } from '../sync/fetchAll';
import { countWaiting } from '../sync/queues';
import { syncTempData } from '../sync/synchronisation';
import { matchesOfReads, searchFromTypedCode } from './codes';
import {
  bindRunToSession,
  getCurrentQuestion,
  getLessonInRoom,
  type LiveQuestion,
  missLive,
  replyLive,
} from './participation';
import type { LiveStatus } from './records';
import { selectLiveSession } from './selectors';
import { fetchLessonSessions, updateLiveSession } from './thunks';

const SESSION = sampleId('session', 2);
const RUNS = 'GET /user/active-lessons/*/*';

async function openLoaded() {
  const opened = await openStore({ as: 'learner' });
  await run(fetchAll());
  await run(pullChapters([firstSaturday._id]));
  // Reads the state at each call, so a lesson taken before a dispatch has to be asked for again to
  // show its new run.
  const lessonOf = (id = firstSaturday._id) => getLessonFromId(opened.store.getState(), id) ?? expect.fail();
  return { ...opened, lessonOf };
}

/** The question at its place in the lesson, as the presenter's status names it. */
function askedIn(lesson: Parameters<typeof getCurrentQuestion>[0], chapterIndex: number): LiveQuestion {
  const { _id, entryQuizz, quizz } = firstSaturday.chapters[chapterIndex];
  // The first question of the entry quiz, or of the other quiz where the chapter has no entry
  // quiz.
  const _currentQuestionId = (entryQuizz ?? quizz)?.questions[0]._id;
  return getCurrentQuestion(lesson, { _currentChapterId: _id, _currentQuestionId }) ?? expect.fail();
}

it('a session that is only looked into leaves the learner in the run that they were in', async () => {
  const { store, lessonOf } = await openLoaded();
  const asked = askedIn(lessonOf(), 0);
  const answer = (sessionId: string, values?: number[]) =>
    store.dispatch(
      replyLive({ sessionId, lessonId: firstSaturday._id, asked, shownAt: now() - 9000, values }),
    );
  const inRoom = (sessionId: string) => getLessonInRoom(store.getState(), firstSaturday._id, sessionId);
  store.dispatch(startLesson(store.getState().userProfile, lessonOf()));
  const own = lessonOf().lessonActive;

  // Without values no run is bound to the session. The learner's own run is hidden in this room,
  // so replyLive finds no record and returns, leaving the very same object in the store.
  answer(SESSION);
  expect(lessonOf().lessonActive).toBe(own);
  expect(inRoom(SESSION)?.lessonActive).toBeUndefined();

  // An answer with values binds first: the own run belongs to no session, so it is archived and a
  // new run with another clientId takes the reply.
  answer(SESSION, [2]);
  const run = inRoom(SESSION)?.lessonActive ?? expect.fail();
  expect(run.clientId).not.toBe(own?.clientId);
  expect(getBonusForQuestion(asked.question, run, true)).toBe(SUPERFAST_BONUS);
  expect(Object.values(store.getState().lessonsActive.lessonsActiveArchiveTemp)).toMatchObject([
    { clientId: own?.clientId },
  ]);

  // Time running out in a second session must not displace the run that the first one holds.
  answer('another');
  expect(inRoom('another')?.lessonActive).toBeUndefined();
  expect(inRoom(SESSION)?.lessonActive).toBe(run);
});

// Each row gives the chapter, the replies in order, the values kept at the end and the points won.
// A reply of undefined stands for time running out and is stored as [-1]. In the opinion row it
// changes nothing, since a reply without values never counts as an opinion and the question is
// already answered.
it.each([
  ['an answer is final', 0, [[2], [1], [2], undefined], [2], 5],
  ['so is a time that has run out', 0, [undefined, [2]], [-1], 0],
  ['an opinion may be changed, but not by the clock', 2, [[1], [2], undefined], [2], 0],
])('%s', async (_, chapterIndex, replies, values, points) => {
  const { store, lessonOf } = await openLoaded();
  const asked = askedIn(lessonOf(), chapterIndex);
  const pointsNow = () => store.getState().userProfile.points ?? 0;
  const before = pointsNow();
  const room = { sessionId: SESSION, lessonId: firstSaturday._id };
  // Needed for the row that begins with undefined: such a reply binds no run itself and would have
  // nothing to be recorded on.
  store.dispatch(bindRunToSession(room.lessonId, room.sessionId));
  for (const values of replies) store.dispatch(replyLive({ ...room, asked, shownAt: now(), values }));
  expect(getAnswer(lessonOf().lessonActive, asked.question._id)?.values).toEqual(values);
  expect(pointsNow() - before).toBe(points);
});

// The number is what waits to be sent after missLive. When the refresh brings the other device's
// answer, nothing is recorded and 0 wait; when it fails or outlasts the longest wait, the miss is
// recorded and 1 waits.
it.each<[string, (server: LearningServer) => unknown, number]>([
  ['hears of it', () => {}, 0],
  ['can ask for nothing', (server) => server.disturb(RUNS, { kind: 'refuse', status: 500 }), 1],
  ['hears nothing for long', (server) => onTestFinished(holdBack(server, RUNS)), 1],
])(
  'the time takes back no answer that was given on another device: this one %s',
  async (_, disturb, waiting) => {
    const { store, server, lessonOf } = await openLoaded();
    const asked = askedIn(lessonOf(), 0);
    const _questionId = asked.question._id ?? expect.fail();
    const room = { sessionId: SESSION, lessonId: firstSaturday._id };
    store.dispatch(bindRunToSession(room.lessonId, room.sessionId));
    // Sends the new run to the server first, so that the lines below can find it there as the last
    // entry and add the other device's answer to it.
    await run(syncTempData());
    const [clientId, known] = [...runsOf(server.state)].at(-1) ?? expect.fail();
    const answer = { _questionId, values: [2], startTimeStamp: now() - 9000, endTimeStamp: now() - 5000 };
    const lastDate = new Date(now() + 1000).toISOString();
    runsOf(server.state).set(clientId, { ...known, entryQuizzAnswers: [answer], lastDate });

    disturb(server);
    await run(missLive({ ...room, asked, shownAt: now() - 9000 }));
    expect(countWaiting(store.getState())).toBe(waiting);
    await run(syncTempData());
    const answered = { entryQuizzAnswers: [answer] };
    // Even where a miss was recorded and sent, both sides must end with the other device's answer.
    expect([lessonOf().lessonActive, runsOf(server.state).get(clientId)]).toMatchObject([answered, answered]);
  },
);

it('keeps what a push has not changed', async () => {
  const { store } = await openLoaded();
  const held = () => selectLiveSession(store.getState(), SESSION) ?? expect.fail();
  const before = held();
  // The clone has equal content but new objects throughout, so the location can only be identical
  // afterwards if the store kept its own.
  store.dispatch(updateLiveSession({ ...structuredClone(before), resultData: { users: 3 } }));
  expect(held().resultData).toEqual({ users: 3 });
  expect(held().location).toBe(before.location);
});

it('a list of sessions that comes late undoes nothing that the room has told meanwhile', async () => {
  const { store, server } = await openLoaded();
  const known = (id: string) => selectLiveSession(store.getState(), id);
  const session = known(SESSION) ?? expect.fail();
  const answer = holdBack(server, 'GET /user/lesson-sessions');
  // Not awaited: the request stays open while both pushes arrive, and its answer is let through
  // only after them.
  const listed = run(fetchLessonSessions());
  store.dispatch(updateLiveSession({ ...session, resultData: { users: 3 } }));
  store.dispatch(updateLiveSession({ ...session, _id: 'by code' }));
  answer();
  await listed;
  expect([known(SESSION)?.resultData, known('by code')?._id]).toEqual([{ users: 3 }, 'by code']);
  // This list is requested after the pushes, so it does count: it restores the server's result
  // data and drops the session it doesn't name.
  await run(fetchLessonSessions());
  expect([known(SESSION)?.resultData, known('by code')]).toEqual([session.resultData, undefined]);
});

it('a session that no list names stays known as long as it runs', async () => {
  const { store } = await openLoaded();
  const known = (id: string) => selectLiveSession(store.getState(), id);
  const pushed = (_id: string, hoursAgo: number, presenterScreen: LiveStatus) => {
    const updateTime = new Date(now() - hoursAgo * 3_600_000).toISOString();
    const session = known(SESSION) ?? expect.fail();
    store.dispatch(updateLiveSession({ ...session, _id, statusData: { presenterScreen, updateTime } }));
  };
  // Eleven hours without an update still count as running and thirteen do not. A finished session
  // goes even after one hour.
  pushed('running', 11, 'wait');
  pushed('forgotten', 13, 'question');
  pushed('ended', 1, 'finished');
  await run(fetchLessonSessions());
  expect(['running', 'forgotten', 'ended'].filter(known)).toEqual(['running']);
});

it('finds a session by a typed code, and asks the server only for what it does not know', async () => {
  const { store, server } = await openLoaded();
  const typed = async (text: string) => (await run(searchFromTypedCode(text)))?.liveSession?.code;
  const asked = () =>
    server.received('GET /user/lesson-sessions/code/*').map(({ path }) => path.split('/').at(-1));
  // Typed text is lowered before the local comparison, so 'Leads' finds 'leads' without a request.
  // The array is evaluated in order, which is why asked() comes last.
  expect([await typed('Leads'), await typed('INVITED'), asked()]).toEqual(['leads', 'invited', []]);
  expect([await typed('nothing'), await typed('Extra'), asked()]).toEqual([
    undefined,
    'extra',
    ['nothing', 'Extra'],
  ]);

  server.disturb('GET /user/lesson-sessions/code/*', { kind: 'answer', status: 200, text: '{}' }, 1);
  expect(await typed('empty')).toBeUndefined();
  // An answer without an _id must not be stored under the key 'undefined'.
  expect(store.getState().lessonSession.lessonSessions).not.toHaveProperty('undefined');
  // No count is given this time, as both searches below have to fail: the typed one passes the
  // error on, while the scanner swallows it and emits nothing.
  server.disturb('GET /user/lesson-sessions/code/*', { kind: 'refuse', status: 500, answer: {} });
  await expect(typed('failing')).rejects.toMatchObject({ status: 500 });
  expect(await runAll(matchesOfReads(of('failing')))).toEqual([]);
});

it('unlocks a lesson with the first read of a burst', async () => {
  const { store, lessonOf } = await openLoaded();
  // The empty text is filtered out before the throttle, so it doesn't use up the interval. The
  // first barcode then passes, and the two reads after it fall within the 750 milliseconds.
  const matches = await runAll(matchesOfReads(of('', '4006381333931', '4006381333931', 'LIFT42')));
  // The match holds the lesson as it was found, before startLesson ran, so its lessonActive is
  // undefined although the store already has the run.
  expect(matches.map(({ lesson }) => [lesson._id, lesson.lessonActive])).toEqual([[chainsaw._id, undefined]]);
  expect(lessonOf(chainsaw._id).lessonActive).toBeDefined();

  // A scanner that is closed leaves its request to end.
  const reads = new Subject<string>();
  const reading = store.dispatch(matchesOfReads(reads)).subscribe();
  reads.next('EXTRA');
  reading.unsubscribe();
  await expect.poll(() => store.getState().lessonSession.status).toBe('loading-success');
  // A new call has its own throttle, so the same text is read at once.
  expect((await firstValueFrom(store.dispatch(matchesOfReads(of('EXTRA'))))).liveSession?.code).toBe('extra');
});
