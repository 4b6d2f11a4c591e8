/** What a learner with years of content waits for, and what the app takes meanwhile. `tools/speed/phone.ts` plays it. */
import { writeFileSync } from 'node:fs';
import { Session } from 'node:inspector/promises';
import { join } from 'node:path';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { sumOf } from '../../../packages/core/src/common/sum';
import type { fastUpdatePersitedData } from '../../../packages/core/src/state/persistence';
import { maya } from '../../../server/src/content/people';
import { TABLES } from '../../../translations/src/tables';
import { play } from '../arguments';
import { apart, meter, processorTime, threadTime } from '../meter';
import type { Bundle } from '../modules';
import { BUILT_IN_SERVER } from '../release';
import { drawn, restsFor } from '../renderer';
import { appears, control, textsAsDrawn, touch } from '../surface';
import { type App, appOf } from './app';
import { enterPassword } from './logins';

/** Times in milliseconds of the processor, which other work on the machine adds little to; memory and files in megabytes. */
export interface LoginFigures {
  /** Until the home shows what the learner has begun. */
  readonly untilHome: number;
  readonly untilLessons: number;
  readonly longestTask: number;
  readonly heap: number;
  readonly written: number;
}
export interface RestartFigures {
  readonly untilHome: number;
  readonly longestTask: number;
  readonly heap: number;
  /** What the script takes to open the catalogue, for each answer, and for each downloaded file. */
  readonly explore: number;
  readonly answer: number;
  readonly download: number;
  readonly heapWithDownloads: number;
}

/** So many files come after a restart before its memory is looked at again. */
const DOWNLOADS = 300;
const FILES_OF_LESSON = 10;
const ANSWERS = 20;
/** Between answers, in milliseconds. */
const THOUGHT = 200;
/** In megabytes. */
const ROOM = 10_000;

/** In milliseconds, on a machine that has other things to do. */
const LONGEST_WAIT = 300_000;

setFlagsFromString('--expose-gc');
const collectGarbage: () => void = runInNewContext('gc');

const heapUsed = () => {
  collectGarbage();
  return process.memoryUsage().heapUsed / 1e6;
};
const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

let heapOfPhone = 0;

/** What the played phone itself has taken by then doesn't count. */
export function beforeTheApp(): void {
  heapOfPhone = heapUsed();
}

const heapOfApp = () => heapUsed() - heapOfPhone;

/** Gives the time since now. */
function stopwatch(): () => number {
  const start = processorTime();
  return () => processorTime() - start;
}

/** A timer looks between the tasks how much each has taken; short ones count together. The longest is given at the end. */
function watchTasks(): () => number {
  let last = processorTime();
  let longest = 0;
  const look = () => {
    const now = processorTime();
    longest = Math.max(longest, now - last);
    last = now;
  };
  const timer = setInterval(look, 5);
  return () => {
    clearInterval(timer);
    return longest;
  };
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
    const before = threadTime();
    await pause(1500);
    return threadTime() - before < 300;
  };
  for (const end = Date.now() + LONGEST_WAIT; !(await isResting()); )
    if (Date.now() > end) throw new Error('The app never rests');
}

const keep = (figures: LoginFigures | RestartFigures) =>
  writeFileSync(join(play.disk, `${play.story}.json`), JSON.stringify(figures));

/** The home is there with the lessons in progress, whose title shows with the first of them. */
async function ownLessonsAppear({ exported }: Bundle): Promise<App> {
  const title = TABLES[play.language]().home?.lessonsActive_plural ?? '';
  let seen: unknown;
  const isThere = () => {
    // To look through the same screen again and again would add to the time.
    if (drawn() === seen) return false;
    seen = drawn();
    return textsAsDrawn().includes(title);
  };
  await appears(() => apart(isThere), 'A lesson in progress', LONGEST_WAIT);
  return appOf(exported);
}

export async function firstLogin(bundle: Bundle): Promise<void> {
  await enterPassword(maya);
  const login = await control('Login');
  // Right after the press before, this one would count as its second half.
  await pause(1000);
  const [time, longestTask] = [stopwatch(), watchTasks()];
  await touch(login);
  const app = await ownLessonsAppear(bundle);
  const untilHome = time();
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
    written: meter.written / 1e6,
  });
  // The next start goes on with them.
  allowDownloads(app, ROOM);
  await save();
}

/** In microseconds. */
const SAMPLE = 200;

/** What the app's own script takes meanwhile, without the played native parts: the engine looks every now and then what runs. */
async function scriptTime(work: () => Promise<unknown>): Promise<number> {
  const session = new Session();
  session.connect();
  await session.post('Profiler.enable');
  await session.post('Profiler.setSamplingInterval', { interval: SAMPLE });
  await session.post('Profiler.start');
  await work();
  const { profile } = await session.post('Profiler.stop');
  session.disconnect();
  const ofApp = profile.nodes.filter(({ callFrame }) => callFrame.url.endsWith(play.bundle));
  return (sumOf(ofApp, ({ hitCount = 0 }) => hitCount) * SAMPLE) / 1000;
}

async function openExplore({ state }: App): Promise<number> {
  const tab = await control('Explore');
  const names = Object.values(state().categories.categories).map(({ name }) => name);
  return scriptTime(async () => {
    await touch(tab);
    await appears(() => textsAsDrawn().some((text) => names.includes(text)), 'A category', LONGEST_WAIT);
    // The others follow in later frames.
    await appears(() => restsFor() > 200, 'A page at rest', LONGEST_WAIT);
  });
}

const filesIn = ({ state }: App): number => Object.keys(state().offlineFiles.files).length;

async function downloadMore(app: App): Promise<void> {
  const wanted = filesIn(app) + DOWNLOADS;
  await appears(() => filesIn(app) >= wanted, `${DOWNLOADS} more files`, LONGEST_WAIT);
}

async function heapWithDownloads(app: App): Promise<number> {
  allowDownloads(app, ROOM);
  await downloadMore(app);
  return heapOfApp();
}

/** When half of all files are on the phone. */
async function download(app: App): Promise<number> {
  const { offlineFiles, lessonsPrivate } = app.state();
  const known = Object.entries(offlineFiles.files).map(([url, file]) => ({ ...file, url }));
  const others = Object.keys(lessonsPrivate.lessonsPrivate).flatMap((lesson) =>
    Array.from({ length: FILES_OF_LESSON / 2 }, (_, i) => {
      const name = `${lesson}-${i}`;
      const file = { localFileName: name, fileExtension: 'png', date: Date.now(), priority: false };
      return { ...file, url: `${BUILT_IN_SERVER}/${name}`, size: 0.05, ids: [lesson] };
    }),
  );
  app.dispatch({ type: 'REHYDRATE_OFFLINE_FILES', payload: [...known, ...others] });
  const before = filesIn(app);
  const cost = await scriptTime(() => downloadMore(app));
  return cost / (filesIn(app) - before);
}

/** Without what goes on in any case. */
async function answer(app: App): Promise<number> {
  await comeToRest(app);
  const { state, dispatch } = app;
  const run = Object.values(state().lessonsActive.lessonsActive).find(({ achieved }) => !achieved);
  if (!run) throw new Error('The learner has no lesson in progress');
  const during = (act: (startTimeStamp: number) => void) =>
    scriptTime(async () => {
      for (let count = 0; count < ANSWERS; count++) {
        act(count);
        await pause(THOUGHT);
      }
    });
  const answering = await during((startTimeStamp) => {
    const payload = { ...run, answers: [{ _questionId: 'question', values: [1], startTimeStamp }] };
    dispatch({ type: 'UPDATE_ACTIVE_LESSON', payload, timestamp: Date.now() });
  });
  await comeToRest(app);
  const idle = await during(() => undefined);
  return (answering - idle) / ANSWERS;
}

export async function restart(bundle: Bundle): Promise<void> {
  const [time, longestTask] = [stopwatch(), watchTasks()];
  const app = await ownLessonsAppear(bundle);
  const home = { untilHome: time(), longestTask: longestTask() };
  await comeToRest(app);
  keep({
    ...home,
    heap: heapOfApp(),
    explore: await openExplore(app),
    answer: await answer(app),
    heapWithDownloads: await heapWithDownloads(app),
    download: await download(app),
  });
}
