import { runsOf } from '@meridane/server/routes/activeLessons';
import { battlesOf } from '@meridane/server/routes/battles';
import type { LearningServer } from '@meridane/server/server';
import { type OpenedStore, openStore, run } from '@meridane/tests/openStore';
import { lastValueFrom, type Observable } from 'rxjs';
import { afterEach, beforeEach, expect, it, onTestFinished } from 'vitest';
import { currentUserLessonActive } from '../battles/selectors';
import { sendCreateBattle, sendUpdateBattle, startBattle } from '../battles/thunks';
import { setClock } from '../common/clock';
import { UPDATE_ACTIVE_LESSON } from '../state/actionTypes';
import { syncTempData } from '../sync/synchronisation';
import { replyQuizz } from './replies';
import { finishLesson, retryLesson, startLesson } from './run';
import { selectActiveLesson } from './selectors';
import { archiveActiveLesson, fetchLessonsActive, updateActiveLessonAndSendRequest } from './thunks';

const question = (_id: string) => ({ _id, type: 'simple' as const, choices: [{ value: 1, good: true }] });
const lesson = {
  _id: 'lesson',
  chapters: [{ _id: 'c', quizz: { questions: [question('q'), question('r')] } }],
};

let server: LearningServer;
let store: OpenedStore['store'];
let restart: OpenedStore['restart'];

beforeEach(async () => {
  ({ server, store, restart } = await openStore({ as: 'learner' }));
});
afterEach(() => expect(server.complaints()).toEqual([]));

const user = { _id: 'someone' };
const settled = (stream: Observable<unknown>): Promise<string> =>
  lastValueFrom(stream).then(
    () => 'confirmed',
    () => 'failed',
  );
const current = () => {
  const record = selectActiveLesson(store.getState(), 'lesson');
  if (!record) throw new Error('No record');
  return record;
};
const reply = (id: string) => store.dispatch(replyQuizz(lesson, current(), question(id), 0, [1], 'quizz'));
const runsOnServer = () => [...runsOf(server.state).values()].filter((run) => run._lessonId === lesson._id);
const queues = () => store.getState().lessonsActive;
const sendLesson = () => settled(store.dispatch(updateActiveLessonAndSendRequest(current())));

it('a run whose first answer is lost on the way is still one run, with all that was answered since', async () => {
  store.dispatch(startLesson(user, lesson));
  reply('q');
  server.disturb('POST /user/active-lessons', { kind: 'lose', when: 'after' }, 1);
  expect(await sendLesson()).toBe('failed');
  await restart();
  reply('r');
  expect(await sendLesson()).toBe('confirmed');
  expect(queues().lessonsActiveTemp).toEqual({});
  expect(current()).toMatchObject({
    answers: [{ _questionId: 'q' }, { _questionId: 'r' }],
    attemptNumber: 1,
  });
  store.dispatch(finishLesson({ lesson, lessonActive: current() }));
  expect(await sendLesson()).toBe('confirmed');
  expect(server.received('PUT /user/active-lessons/*/')).toHaveLength(1);
  expect(runsOnServer()).toMatchObject([{ achieved: 100, answers: [{}, {}] }]);
});

it('the server gets the whole record, less what is the device’s own', async () => {
  store.dispatch(startLesson(user, lesson));
  reply('q');
  const payload = { ...current(), cid: 'own', viewedContent: [{ _chapterId: 'c', viewd: true }] };
  store.dispatch({ type: UPDATE_ACTIVE_LESSON, payload, timestamp: 1 });
  const { cid, updateTimeStamp, ...whole } = current();
  await run(archiveActiveLesson(current()));
  await run(updateActiveLessonAndSendRequest(current()));
  expect(server.requests.slice(-2).map(({ body }) => body)).toEqual([whole, whole]);
});

it('an answer given during a send goes with the next one', async () => {
  store.dispatch(startLesson(user, lesson));
  const sending = sendLesson();
  reply('q');
  expect(await sending).toBe('confirmed');
  expect(current().answers).toHaveLength(1);
  expect(await sendLesson()).toBe('confirmed');
  expect(queues().lessonsActiveTemp).toEqual({});
  expect(runsOnServer()).toMatchObject([{ answers: [{ _questionId: 'q' }] }]);
});

it('two retries without network leave two finished runs on the server, and the third goes on', async () => {
  store.dispatch(startLesson(user, lesson));
  for (const id of ['q', 'r']) {
    reply(id);
    store.dispatch(finishLesson({ lesson, lessonActive: current() }));
    store.dispatch(retryLesson(lesson, current()));
    await restart();
  }
  for (const attempt of Object.values(queues().lessonsActiveArchiveTemp)) {
    server.disturb('POST /user/active-lessons/archive', { kind: 'twice' }, 1);
    expect(await settled(store.dispatch(archiveActiveLesson(attempt)))).toBe('confirmed');
  }
  expect(await sendLesson()).toBe('confirmed');
  expect(queues()).toMatchObject({ lessonsActiveTemp: {}, lessonsActiveArchiveTemp: {} });
  expect(runsOnServer()).toMatchObject([
    { archived: true, achieved: 100, answers: [{ _questionId: 'q' }], attemptNumber: 1 },
    { archived: true, achieved: 100, answers: [{ _questionId: 'r' }], attemptNumber: 2 },
    { archived: false, answers: [], attemptNumber: 3 },
  ]);
  const fresh = current();
  await settled(store.dispatch(fetchLessonsActive()));
  expect(current()).toBe(fresh);
  expect(queues().since).toBe(fresh.lastDate);
});

it('a server that stumbles over the old run for good gets the answers in the new one after an hour', async () => {
  store.dispatch(startLesson(user, lesson));
  reply('q');
  await run(syncTempData());
  store.dispatch(retryLesson(lesson, current()));
  reply('r');
  server.disturb('POST /user/active-lessons/archive/*', { kind: 'refuse', status: 500 });
  await run(syncTempData());
  const known = { answers: [{ _questionId: 'q' }] };
  expect(runsOnServer()).toMatchObject([known]);
  const later = Date.now() + 60 * 60_000;
  setClock(() => later);
  onTestFinished(() => setClock());
  await run(syncTempData());
  expect(runsOnServer()).toMatchObject([known, { answers: [{ _questionId: 'r' }] }]);
});

it('a battle made without network reaches the server with the side that was played', async () => {
  const [maya, theo] = server.state.accounts.values();
  const { clientId, users } = store.dispatch(startBattle(lesson, { _id: theo?._id }));
  const opened = users[0].lessonActive;
  if (!opened) throw new Error('No side');
  store.dispatch(replyQuizz(lesson, opened, question('q'), 0, [1], 'quizz'));
  store.dispatch(finishLesson({ lesson, lessonActive: opened }));
  await restart();
  const { tempBattles, battleActiveLessonUpdates } = store.getState().battles;
  expect(await settled(store.dispatch(sendCreateBattle(tempBattles[clientId])))).toBe('confirmed');
  const side = battleActiveLessonUpdates[clientId];
  expect(await settled(store.dispatch(sendUpdateBattle(side)))).toBe('confirmed');
  expect(store.getState().battles).toMatchObject({ tempBattles: {}, battleActiveLessonUpdates: {} });
  expect(currentUserLessonActive(store.getState(), clientId, maya?._id)).toMatchObject({ achieved: 100 });
  const battles = [...battlesOf(server.state).values()].filter((battle) => battle._lessonId === lesson._id);
  expect(battles).toMatchObject([{ clientId }]);
});

it('the points of a finished battle are those that the server gave for it', async () => {
  const [maya, theo] = server.state.accounts.values();
  const { users } = store.dispatch(startBattle(lesson, { _id: theo?._id }));
  const opened = users[0].lessonActive;
  if (!opened || !maya) throw new Error('No side');
  await run(syncTempData());
  maya.profile = { ...maya.profile, points: 4321 };
  store.dispatch(finishLesson({ lesson, lessonActive: opened }));
  await run(syncTempData());
  expect(store.getState().userProfile.points).toBe(maya.profile.points);
});

it('the points of a finished lesson are those that the server gave for it', async () => {
  const taught = { _id: server.state.content.lessons[0]._id, chapters: [] };
  const points = () => store.getState().userProfile.points;
  const asked = () => server.received('GET /member/users/me').length;
  store.dispatch(startLesson(user, taught));
  await run(syncTempData());
  expect(asked()).toBe(0);
  const lessonActive = selectActiveLesson(store.getState(), taught._id) ?? current();
  const [account] = [...server.state.accounts.values()].filter(
    ({ _id }) => _id === store.getState().userProfile._id,
  );
  account.profile = { ...account.profile, points: 4321 };
  store.dispatch(finishLesson({ lesson: taught, lessonActive }));
  await run(syncTempData());
  expect([asked(), points()]).toEqual([1, account.profile.points]);
});
