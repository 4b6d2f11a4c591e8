/** What a learner with years of content waits for, and what the app takes meanwhile. `tools/speed/phone.ts` plays it. */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import type { fastUpdatePersitedData } from '../../../packages/core/src/state/persistence';
import { maya } from '../../../server/src/content/people';
import { play } from '../arguments';
import { meter } from '../device';
import type { Bundle } from '../modules';
import { appears, press } from '../surface';
import { type App, appOf } from './app';
import { homeAppearsIn } from './languages';
import { enterPassword } from './logins';

/** Times in milliseconds of the processor, which other work on the machine adds little to; memory and files in megabytes. */
export interface LoginFigures {
  readonly untilHome: number;
  readonly untilLessons: number;
  readonly longestTask: number;
  readonly heap: number;
  readonly written: number;
}
export interface RestartFigures {
  readonly untilHome: number;
  readonly longestTask: number;
}
/** Of the time after a restart. */
export interface UseFigures {
  readonly heap: number;
  readonly heapWithDownloads: number;
  readonly answer: number;
}

/** So many files come after a restart before its memory is looked at again. */
const DOWNLOADS = 300;
const ANSWERS = 20;
/** In megabytes. */
const ROOM = 10_000;

/** In milliseconds, on a machine that has other things to do. */
const LONGEST_WAIT = 300_000;

setFlagsFromString('--expose-gc');
const collectGarbage: () => void = runInNewContext('gc');

const rounded = (value: number) => Math.round(value * 10) / 10;
const heapUsed = () => {
  collectGarbage();
  return process.memoryUsage().heapUsed / 1e6;
};
const processorTime = () => {
  const { user, system } = process.cpuUsage();
  return (user + system) / 1000 - meter.databases;
};
const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

let heapOfPhone = 0;

/** What the played phone itself has taken by then doesn't count. */
export function beforeTheApp(): void {
  heapOfPhone = heapUsed();
}

const heapOfApp = () => rounded(heapUsed() - heapOfPhone);

/** A timer looks between the tasks how much each has taken; short ones count together. */
function stopwatch() {
  const start = processorTime();
  let last = start;
  let longest = 0;
  setInterval(() => {
    const now = processorTime();
    longest = Math.max(longest, now - last);
    last = now;
  }, 5);
  return { time: () => Math.round(processorTime() - start), longestTask: () => Math.round(longest) };
}

/** The databases answer in turn. */
const databaseRests = ({ dispatch }: App) =>
  new Promise<void>((onRead) => dispatch({ type: 'PULL_LESSON_LIST_FROM_DB', lessonIds: [''], onRead }));

const allowDownloads = ({ dispatch }: App, size: number) =>
  dispatch({ type: 'UPDATE_ALLOWED_MAX_FILE_SIZE', size });

/** Ends the downloads, and waits for what the app does behind the screens: what is stored is let go of a little later. */
async function comeToRest(app: App): Promise<void> {
  allowDownloads(app, 0);
  await databaseRests(app);
  const isResting = async () => {
    const before = processorTime() + meter.databases;
    await pause(1500);
    return processorTime() + meter.databases - before < 300;
  };
  for (const end = Date.now() + LONGEST_WAIT; !(await isResting()); )
    if (Date.now() > end) throw new Error('The app never rests');
}

const keep = (figures: LoginFigures | RestartFigures | UseFigures) =>
  writeFileSync(join(play.disk, `${play.story}.json`), JSON.stringify(figures));

export async function firstLogin(bundle: Bundle): Promise<void> {
  await enterPassword(maya);
  const { time, longestTask } = stopwatch();
  await press('Login');
  await homeAppearsIn(play.language, LONGEST_WAIT);
  const untilHome = time();
  const app = appOf(bundle.exported);
  const hasLessons = () => {
    const { loading, lessonsPrivate } = app.state().lessonsPrivate;
    return !loading && Object.keys(lessonsPrivate).length > 0;
  };
  await appears(hasLessons, 'All lessons', LONGEST_WAIT);
  const untilLessons = time();
  await comeToRest(app);
  const save = app.exported<typeof fastUpdatePersitedData>('fastUpdatePersitedData');
  await save();
  keep({
    untilHome,
    untilLessons,
    longestTask: longestTask(),
    heap: heapOfApp(),
    written: rounded(meter.written / 1e6),
  });
  // The next start goes on with them.
  allowDownloads(app, ROOM);
  await save();
}

export async function restart(): Promise<void> {
  const { time, longestTask } = stopwatch();
  await homeAppearsIn(play.language, LONGEST_WAIT);
  keep({ untilHome: time(), longestTask: longestTask() });
}

export async function useAfterRestart(bundle: Bundle): Promise<void> {
  await homeAppearsIn(play.language, LONGEST_WAIT);
  const app = appOf(bundle.exported);
  await comeToRest(app);
  const heap = heapOfApp();

  allowDownloads(app, ROOM);
  const files = () => Object.keys(app.state().offlineFiles.files).length;
  const before = files();
  await appears(() => files() >= before + DOWNLOADS, `${DOWNLOADS} more files`, LONGEST_WAIT);
  const heapWithDownloads = heapOfApp();

  await comeToRest(app);
  const run = Object.values(app.state().lessonsActive.lessonsActive).find(({ achieved }) => !achieved);
  if (!run) throw new Error('The learner has no lesson in progress');
  const answers = stopwatch();
  for (let startTimeStamp = 0; startTimeStamp < ANSWERS; startTimeStamp++) {
    const payload = { ...run, answers: [{ _questionId: 'question', values: [1], startTimeStamp }] };
    app.dispatch({ type: 'UPDATE_ACTIVE_LESSON', payload, timestamp: Date.now() });
    await pause(200);
  }
  keep({ heap, heapWithDownloads, answer: Math.round(answers.time() / ANSWERS) });
}
