import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import { keepUnsentWork } from '@meridane/app/state/unsentWork';
import { mergingOf, runsOf } from '@meridane/server/routes/activeLessons';
import type { LearningServer } from '@meridane/server/server';
import { signIn } from '@meridane/server/state';
import { holdBack } from '@meridane/tests/login';
import { openStore } from '@meridane/tests/openStore';
import { firstValueFrom, lastValueFrom } from 'rxjs';
import { afterEach, beforeEach, expect, it, onTestFinished } from 'vitest';
import { currentUserLessonActive } from '../battles/selectors';
import { fetchBattles, startBattle } from '../battles/thunks';
import { setClock } from '../common/clock';
import type { LessonRecord } from '../lessons/records';
import { takeScormCall } from '../scorm/calls';
import { changeParentMember } from '../session/parentMember';
import { LOGIN, LOGOUT } from '../state/actionTypes';
import { resolvedAction } from '../state/lifecycle';
import { REHYDRATE_STATE } from '../state/restore';
import type { AppStore } from '../state/store';
import { syncTempData } from '../sync/synchronisation';
import { getActiveTips } from '../tips/activeTips';
import { fetchActiveTips } from '../tips/thunks';
import { answerTipsQuestion, displayTipsQuestion, finishTips } from '../tips/viewing';
import { markContentAsRead } from './actions';
import { replyQuizz, updateQuestionStartTimeStamp } from './replies';
import { finishLesson, retryLesson, startLesson } from './run';
import { selectActiveLesson } from './selectors';
import { fetchLessonsActive, pollOnLessonActive, sendQueuedActiveLesson } from './thunks';

const question = (_id: string) => ({
  _id,
  type: 'simple' as const,
  title: _id,
  choices: [{ value: 1, good: true }, { value: 2 }],
});
const lesson: LessonRecord = {
  _id: 'lesson',
  chapters: [{ _id: 'c', quizz: { lifeNumber: 2, questions: ['p', 'q', 'r'].map(question) } }],
};

let server: LearningServer;
let phone: Device;
let tablet: Device;

/** One learner's device, beside the others that the learner has. */
class Device {
  readonly store: AppStore = configureStore([keepUnsentWork])(buildReducers());

  constructor() {
    this.logIn();
  }

  logIn(): void {
    const [learner] = server.state.accounts.values();
    const token = signIn(server.state, learner);
    this.store.dispatch(resolvedAction(LOGIN, { ...learner.profile, token }, undefined));
  }

  /** The app after its end, with the runs that the device has stored. */
  startAgain(): Device {
    const { lessonsActive } = this.store.getState();
    const device = new Device();
    device.store.dispatch({ type: REHYDRATE_STATE, payload: { lessonsActive } });
    return device;
  }

  get run() {
    return selectActiveLesson(this.store.getState(), lesson._id) ?? expect.fail('No run');
  }

  /** The questions with the values given to each. */
  get answers() {
    return Object.fromEntries(
      (this.run.answers ?? []).map(({ _questionId, values }) => [_questionId, values]),
    );
  }

  workFor(_memberId: string): void {
    this.store.dispatch(changeParentMember({ _memberId }));
  }

  start(): void {
    this.store.dispatch(startLesson({ _id: 'learner' }, lesson));
  }

  see(id: string): void {
    this.store.dispatch(updateQuestionStartTimeStamp(this.run, id, 'quizz'));
  }

  reply(id: string, value = 1): void {
    this.store.dispatch(replyQuizz(lesson, this.run, question(id), 0, [value], 'quizz'));
  }

  /** In a package of the lesson. */
  reach(page: string, status?: string, _id = 'c'): void {
    const write = (key: string, value: string) => {
      const place = { notion: { _id }, lessonActive: this.run };
      this.store.dispatch(takeScormCall({ kind: 'write', key, value }, place));
    };
    write('cmi.suspend_data', page);
    if (status) write('cmi.completion_status', status);
  }

  finish(): void {
    this.store.dispatch(finishLesson({ lesson, lessonActive: this.run }));
  }

  async send(): Promise<void> {
    await lastValueFrom(this.store.dispatch(syncTempData()), { defaultValue: undefined });
  }

  async hear(): Promise<void> {
    const { since } = this.store.getState().lessonsActive;
    await lastValueFrom(this.store.dispatch(fetchLessonsActive(since)));
  }
}

beforeEach(async () => {
  ({ server } = await openStore());
  phone = new Device();
  tablet = new Device();
});
afterEach(() => expect(server.complaints()).toEqual([]));

const runsOnServer = () => [...runsOf(server.state).values()].filter((run) => run._lessonId === lesson._id);

const earlier = (date: string): string => new Date(Date.parse(date) - 3 * 3_600_000).toISOString();

/** Lets the server judge the lesson's runs. */
function teach(): void {
  const [pattern] = server.state.content.lessons;
  const quizz = { type: 'life' as const, lifeNumber: 2, questions: ['p', 'q', 'r'].map(question) };
  const chapters = [{ _id: 'c', type: 'standard' as const, name: 'c', quizz }];
  server.state.content.lessons.push({ ...pattern, _id: lesson._id, chapters });
}

/** Begun on the phone; the tablet knows how far the learner is. */
async function openPackageOnBoth(): Promise<void> {
  phone.start();
  phone.reach('page 1');
  await phone.send();
  await tablet.hear();
}

/** An answer of one device, and where the package was left on the other one. */
const WHOLE = { answers: [{ _questionId: 'p' }], scormTrackings: [{ suspend_data: 'page 9' }] };

it('a lesson is begun on one device, gone on with on the other and finished on the first', async () => {
  phone.start();
  phone.reply('p');
  await phone.send();
  await tablet.hear();
  tablet.see('q');
  tablet.reply('q', 2);
  tablet.store.dispatch(markContentAsRead(lesson, tablet.run, 'c'));
  await tablet.send();
  phone.see('q');
  phone.see('r');
  await phone.hear();
  expect(phone.answers).toEqual({ p: [1], q: [], r: [] });
  // The tablet's wrong answer cost a life here, too.
  phone.reply('q', 2);
  phone.reply('r');
  phone.finish();
  await phone.send();
  await tablet.hear();
  for (const device of [phone, tablet]) {
    expect(device.answers).toEqual({ p: [1], q: [], r: [1] });
    expect(device.run).toMatchObject({ achieved: 100, viewedContent: [{ _chapterId: 'c' }] });
    expect(device.run.archivedAnswers).toHaveLength(2);
  }
  expect(runsOnServer()).toHaveLength(1);
});

it('an answer that waited without network takes nothing from what was finished elsewhere', async () => {
  phone.start();
  await phone.send();
  await tablet.hear();
  tablet.reply('p');
  phone.reply('q');
  phone.reply('r');
  phone.finish();
  await phone.send();
  await tablet.send();
  await phone.hear();
  const whole = { achieved: 100, answers: [{}, {}, {}] };
  expect([phone.run, tablet.run]).toMatchObject([whole, whole]);
  expect(runsOnServer()).toMatchObject([whole]);
});

it.each([
  ['for a minute', false],
  ['for a network, and is the latest of several', true],
])(
  'an answer that waited %s takes nothing back that was finished elsewhere, also where the server keeps a run as it is sent',
  async (_, isCutOff) => {
    mergingOf(server.state).isOn = false;
    tablet.start();
    // The run arrives, and the tablet doesn't hear of it.
    if (isCutOff) server.disturb('POST /user/active-lessons', { kind: 'lose', when: 'after' }, 1);
    await tablet.send();
    tablet.reply('p');
    await phone.hear();
    phone.reply('q');
    phone.reply('r');
    phone.finish();
    await phone.send();
    if (!isCutOff) setClock(() => Date.now() + 60_000);
    onTestFinished(() => setClock());
    await tablet.send();
    await phone.hear();
    const whole = { achieved: 100, answers: [{}, {}, {}] };
    expect([phone.run, tablet.run, ...runsOnServer()]).toMatchObject([whole, whole, whole]);
  },
);

it.each([
  ['a lesson', false],
  ['a restarted lesson', true],
])(
  '%s whose beginning arrived unheard before the app ended takes nothing back that was finished elsewhere, where the server keeps a run as it is sent',
  async (_, isRestarted) => {
    mergingOf(server.state).isOn = false;
    tablet.start();
    server.disturb('POST /user/active-lessons', { kind: 'lose', when: 'after' }, 1);
    await tablet.send();
    if (isRestarted) tablet.store.dispatch(retryLesson(lesson, tablet.run));
    await phone.hear();
    phone.reply('p');
    phone.finish();
    await phone.send();
    tablet = tablet.startAgain();
    setClock(() => Date.now() + 60_000);
    onTestFinished(() => setClock());
    await tablet.send();
    expect(runsOnServer()[0]).toMatchObject({ achieved: 100, answers: [{}] });
  },
);

it.each([
  ['a restart', true],
  ['an answer in a lesson that is restarted elsewhere', false],
])(
  '%s waits, and takes nothing back that was finished elsewhere, where the server keeps a run as it is sent',
  async (_, isRestart) => {
    const retry = ({ store, run }: Device) => store.dispatch(retryLesson(lesson, run));
    mergingOf(server.state).isOn = false;
    phone.start();
    phone.reply('p');
    await phone.send();
    await tablet.hear();
    if (isRestart) retry(tablet);
    else tablet.reply('p');
    phone.reply('q');
    phone.reply('r');
    phone.finish();
    await phone.send();
    if (!isRestart) retry(phone);
    await phone.send();
    setClock(() => Date.now() + 60_000);
    onTestFinished(() => setClock());
    await tablet.send();
    expect(runsOnServer()[0]).toMatchObject({ archived: true, achieved: 100, answers: [{}, {}, {}] });
  },
);

it('an answer that waited without network takes no package back to where it was', async () => {
  await openPackageOnBoth();
  tablet.reply('p');
  phone.reach('page 9');
  await phone.send();
  await tablet.send();
  await phone.hear();
  expect([phone.run, tablet.run]).toMatchObject([WHOLE, WHOLE]);
});

it('work that waited while its author changed organisations takes no package back to where it was', async () => {
  tablet.workFor('north');
  await openPackageOnBoth();
  tablet.reply('p');
  tablet.workFor('south');
  phone.reach('page 9');
  await phone.send();
  tablet.workFor('north');
  await tablet.send();
  await phone.hear();
  expect([phone.run, tablet.run]).toMatchObject([WHOLE, WHOLE]);
});

it('who changes organisations while the server tells what it has takes no package back to where it was', async () => {
  tablet.workFor('north');
  await openPackageOnBoth();
  tablet.reply('p');
  const arrive = holdBack(server, 'GET /user/lessons/*/lessons-active');
  const sending = tablet.send();
  // By then the tablet has asked.
  await phone.hear();
  tablet.workFor('south');
  await tablet.hear();
  phone.reach('page 9');
  await phone.send();
  arrive();
  await sending;
  await tablet.send();
  await phone.hear();
  expect(phone.run).toMatchObject(WHOLE);
});

it('what is heard in another organisation takes no package back to where it was', async () => {
  phone.start();
  phone.reply('p');
  await phone.send();
  tablet.workFor('north');
  tablet.start();
  tablet.reply('q');
  await tablet.send();
  tablet.reach('page 9');
  tablet.workFor('south');
  await tablet.hear();
  tablet.workFor('north');
  await tablet.send();
  await phone.hear();
  await tablet.hear();
  const whole = { answers: [{}, {}], scormTrackings: [{ suspend_data: 'page 9' }] };
  expect([phone.run, tablet.run]).toMatchObject([whole, whole]);
});

it.each([
  ['sends', 'send'],
  ['hears', 'hear'],
] as const)(
  'a lesson begun on both devices stays where its package was used last (who used it %s first)',
  async (_, deed) => {
    phone.start();
    phone.reach('page 1');
    await phone.send();
    // Until it hears of the phone's run, the tablet has one of its own.
    tablet.start();
    tablet.reply('p');
    await tablet.send();
    await tablet.hear();
    await tablet.send();
    phone.reach('page 9');
    await phone[deed]();
    for (const device of [phone, tablet, phone]) {
      await device.hear();
      await device.send();
    }
    expect([phone.run, tablet.run]).toMatchObject([WHOLE, WHOLE]);
  },
);

it.each([
  ['in the same run', true],
  ['in a run of its own', false],
])(
  'a package that one device has finished is where another one opened it %s, and stays completed',
  async (_, isKnown) => {
    phone.start();
    if (isKnown) {
      await phone.send();
      await tablet.hear();
    }
    phone.reach('the end', 'completed');
    await phone.send();
    tablet.start();
    tablet.reach('page 2', 'incomplete');
    for (const device of [tablet, phone, tablet, phone]) {
      await device.hear();
      await device.send();
    }
    const whole = { scormTrackings: [{ suspend_data: 'page 2', completion: 'completed' }] };
    expect([phone.run, tablet.run]).toMatchObject([whole, whole]);
  },
);

it('a package that was reached on the other device is not sent back to where it was', async () => {
  tablet.start();
  tablet.reach('page 2', 'completed');
  await tablet.send();
  phone.start();
  phone.reach('page 1');
  await phone.send();
  await phone.hear();
  await tablet.hear();
  tablet.reach('page 3');
  await tablet.send();
  await phone.hear();
  await phone.send();
  await tablet.hear();
  const whole = { scormTrackings: [{ suspend_data: 'page 3', completion: 'completed' }] };
  expect([phone.run, tablet.run]).toMatchObject([whole, whole]);
});

it('a web page that tells of its progress takes no package back to where it was', async () => {
  await openPackageOnBoth();
  phone.reach('page 9');
  await phone.send();
  await firstValueFrom(tablet.store.dispatch(pollOnLessonActive(tablet.run)));
  const whole = { scormTrackings: [{ suspend_data: 'page 9' }] };
  expect([tablet.run, ...runsOnServer()]).toMatchObject([whole, whole]);
});

it.each([
  [
    'a session that has expired',
    () => {
      phone.store.dispatch({ type: LOGOUT, logoutConfig: { fromAuthError: true } });
      phone.logIn();
    },
  ],
  ['a change of organisation', () => phone.workFor('north')],
])(
  'a finished package stays so after %s, also where the server keeps a run as it is sent',
  async (_, leave) => {
    mergingOf(server.state).isOn = false;
    phone.start();
    phone.reach('the end', 'completed');
    await phone.send();
    phone.reach('page 1', 'incomplete', 'd');
    leave();
    server.disturb('GET /user/lessons/*/lessons-active', { kind: 'refuse', status: 500 }, 1);
    await phone.send();
    await phone.send();
    const whole = { scormTrackings: [{ completion: 'completed' }, { suspend_data: 'page 1' }] };
    expect([phone.run, ...runsOnServer()]).toMatchObject([whole, whole]);
  },
);

it('an answer that is next to be sent takes no package back that arrives just before', async () => {
  await openPackageOnBoth();
  tablet.reply('p');
  phone.reach('page 9');
  await phone.send();
  const sending = tablet.store.dispatch(sendQueuedActiveLesson(tablet.run));
  await tablet.hear();
  await lastValueFrom(sending);
  expect([tablet.run, ...runsOnServer()]).toMatchObject([WHOLE, WHOLE]);
});

it.each([
  ['arrived', ['send']],
  ['arrived', ['hear', 'send']],
  ['after', ['send']],
  ['after', ['hear', 'send']],
  ['before', ['send']],
] as const)(
  'a package that is opened again after its end stays completed, and where it is then (word of the end: %s, then %j)',
  async (lost, deeds) => {
    phone.start();
    phone.reach('the end', 'completed');
    if (lost !== 'arrived') server.disturb('POST /user/active-lessons', { kind: 'lose', when: lost }, 1);
    await phone.send();
    phone.reach('page 2', 'incomplete');
    for (const deed of deeds) await phone[deed]();
    await tablet.hear();
    const whole = { scormTrackings: [{ suspend_data: 'page 2', completion: 'completed' }] };
    expect([phone.run, tablet.run]).toMatchObject([whole, whole]);
  },
);

it.each([
  ['the network breaks off', { kind: 'lose', when: 'before' }],
  ['the server stumbles', { kind: 'refuse', status: 500 }],
] as const)(
  'whoever asks while a lesson is restarted elsewhere takes nothing of the old run into the new one (%s)',
  async (_, what) => {
    phone.start();
    phone.reply('p');
    await phone.send();
    await tablet.hear();
    phone.store.dispatch(retryLesson(lesson, phone.run));
    // It happens between the two things that the phone has to tell.
    server.disturb('POST /user/active-lessons/archive/*', what, 2);
    await phone.send();
    await tablet.hear();
    await tablet.send();
    await phone.send();
    await tablet.hear();
    await phone.hear();
    expect([phone.answers, tablet.answers]).toEqual([{}, {}]);
    expect(runsOnServer()).toMatchObject([
      { archived: true, answers: [{ _questionId: 'p' }] },
      { archived: false, answers: [] },
    ]);
  },
);

it('a lesson begun on two devices that had not heard of each other goes on as one', async () => {
  phone.start();
  phone.reply('p');
  tablet.start();
  tablet.reply('q');
  await phone.send();
  await tablet.send();
  await tablet.hear();
  await phone.hear();
  await Promise.all([phone.send(), tablet.send()]);
  phone.reply('r');
  phone.finish();
  await phone.send();
  await tablet.hear();
  for (const { answers, run } of [phone, tablet]) {
    expect(answers).toEqual({ p: [1], q: [1], r: [1] });
    expect(run.achieved).toBe(100);
  }
});

it('a finished lesson stays finished when another device opens it anew, unless it is restarted on purpose', async () => {
  phone.start();
  phone.reply('p');
  phone.finish();
  await phone.send();
  tablet.start();
  await tablet.send();
  await phone.hear();
  await tablet.hear();
  expect([phone.run, tablet.run]).toMatchObject([{ achieved: 100 }, { achieved: 100 }]);

  tablet.store.dispatch(retryLesson(lesson, tablet.run));
  await tablet.send();
  await tablet.hear();
  await phone.hear();
  expect(phone.run.clientId).toBe(tablet.run.clientId);
  expect([phone.answers, tablet.answers]).toEqual([{}, {}]);
  phone.reply('q');
  await phone.send();
  await tablet.hear();
  expect([phone.answers, tablet.answers]).toEqual([{ q: [1] }, { q: [1] }]);
});

it('a lesson that was passed on one device stays passed when another one fails it later', async () => {
  teach();
  const [learner] = server.state.accounts.values();
  const before = learner.profile.points;
  phone.start();
  phone.reply('p');
  phone.reply('q');
  phone.finish();
  await phone.send();
  tablet.start();
  tablet.reply('p', 2);
  tablet.reply('p', 2);
  tablet.finish();
  expect(tablet.run.clientId).not.toBe(phone.run.clientId);
  await tablet.send();
  const third = new Device();
  for (const device of [phone, tablet, third, phone, tablet]) await device.hear();
  expect([phone, tablet, third].map(({ answers }) => answers)).toEqual(Array(3).fill({ p: [1], q: [1] }));
  const points = before + runsOnServer()[0].score;
  expect([learner.profile.points, tablet.store.getState().userProfile.points]).toEqual([points, points]);

  // A restart leaves both behind.
  phone.store.dispatch(retryLesson(lesson, phone.run));
  phone.reply('r');
  await phone.send();
  expect(learner.profile.points).toBe(points + 10);
  for (const device of [phone, tablet, new Device()]) {
    await device.hear();
    expect(device.answers).toEqual({ r: [1] });
  }
  expect(runsOnServer().map(({ archived }) => archived)).toEqual([true, true, false]);
});

it('what was answered in a lesson that was restarted on both devices belongs to one new run', async () => {
  phone.start();
  phone.finish();
  await phone.send();
  await tablet.hear();
  for (const [device, id] of [
    [phone, 'p'],
    [tablet, 'q'],
  ] as const) {
    device.store.dispatch(retryLesson(lesson, device.run));
    device.reply(id);
  }
  await phone.send();
  // Hours later.
  for (const run of runsOnServer())
    runsOf(server.state).set(run.clientId, {
      ...run,
      startDate: earlier(run.startDate),
      lastDate: earlier(run.lastDate),
    });
  await tablet.send();
  for (const device of [phone, tablet, phone, tablet]) {
    await device.hear();
    await device.send();
  }
  expect([phone.answers, tablet.answers]).toEqual(Array(2).fill({ p: [1], q: [1] }));
});

it('what joins a run while that is on its way goes out after it', async () => {
  phone.start();
  phone.reply('p');
  await phone.send();
  tablet.start();
  tablet.reply('q');
  await tablet.send();
  tablet.reply('r');
  const arrive = holdBack(server, 'PUT /user/active-lessons/*/');
  const sending = tablet.send();
  await tablet.hear();
  arrive();
  await sending;
  await tablet.send();
  expect(tablet.answers).toEqual({ p: [1], q: [1], r: [1] });
  expect(runsOnServer().map(({ answers }) => answers?.length)).toEqual([1, 3]);
});

it('a tip is seen, and a battle played, as far as on the device that got further', async () => {
  const [{ _id: tipId }] = server.state.content.tips;
  phone.store.dispatch(answerTipsQuestion(tipId, 'q', [1]));
  phone.store.dispatch(finishTips(tipId));
  const [lessonId] = server.state.content.lessons.map(({ _id }) => _id);
  const [, colleague] = server.state.accounts.keys();
  const { clientId } = phone.store.dispatch(startBattle({ ...lesson, _id: lessonId }, { _id: colleague }));
  await phone.send();
  await lastValueFrom(tablet.store.dispatch(fetchBattles()));
  tablet.store.dispatch(displayTipsQuestion(tipId, 'q'));

  const side = ({ store }: Device) =>
    currentUserLessonActive(store.getState(), clientId, store.getState().userProfile._id) ?? expect.fail();
  const play = (device: Device, id: string) =>
    device.store.dispatch(replyQuizz(lesson, side(device), question(id), 0, [1], 'quizz'));
  play(phone, 'p');
  await phone.send();
  play(tablet, 'q');
  await tablet.send();
  for (const { store } of [phone, tablet]) {
    await lastValueFrom(store.dispatch(fetchActiveTips()));
    await lastValueFrom(store.dispatch(fetchBattles()));
    expect(getActiveTips(store.getState(), tipId)).toMatchObject({
      completion: 100,
      answers: [{ _questionId: 'q', values: [1] }],
    });
  }
  expect([phone, tablet].map((device) => side(device).answers?.length)).toEqual([2, 2]);
});
