/** Plays a first login and a restart on a phone whose engine compiles nothing while it runs, as real ones do. */
import { cpSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { bundleFor, playStory } from '../phone/start';
import type { LoginFigures, RestartFigures, UseFigures } from '../phone/stories/speed';
import { largeServer } from './stage';

interface Figures {
  readonly login: LoginFigures;
  readonly restart: RestartFigures;
  readonly use: UseFigures;
}

/** `--jitless` would also leave out the played phone's own database and layout, which are WebAssembly. */
const COMPILES_NOTHING = ['--no-opt', '--no-maglev', '--no-sparkplug', '--regexp-interpret-all'];
/** Those two are ready before the app starts. Compiled while it runs, they would take almost as long as all that it does. */
const IS_READY = ['--no-liftoff', '--no-wasm-lazy-compilation'];

/** Single ones lie far apart on a busy machine. */
const RESTARTS = 5;

const median = (values: readonly number[]): number =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

function medians(runs: readonly RestartFigures[]): RestartFigures {
  const of = (name: keyof RestartFigures) => median(runs.map((run) => run[name]));
  return { untilHome: of('untilHome'), longestTask: of('longestTask') };
}

/** A phone with a learner who has logged in for the first time. */
async function loggedInPhone(folder: string, lessons: number, sources?: string) {
  const server = await largeServer({}, lessons);
  const script = (await bundleFor(['android'], join(folder, 'script'), sources))('android');
  const device = { phone: 'android', language: 'en', script, server: server.url } as const;
  const left = join(folder, 'disk');
  const play = async (story: string, disk = left) => {
    await playStory(story, { ...device, disk, flags: [...COMPILES_NOTHING, ...IS_READY] });
    return JSON.parse(readFileSync(join(disk, `${story}.json`), 'utf8'));
  };
  const login: LoginFigures = await play('firstLogin');
  /** Each finds what the login has left. */
  const restart = async (): Promise<RestartFigures> => {
    const disk = join(folder, 'copy');
    cpSync(left, disk, { recursive: true });
    const figures = await play('restart', disk);
    rmSync(disk, { recursive: true });
    return figures;
  };
  const use = (): Promise<UseFigures> => play('useAfterRestart');
  return { login, restart, use, close: () => server.close() };
}

/** The figures of each state of the app. Their restarts take turns, so that other work on the machine hits them alike. */
async function playPhones(lessons: number, states: readonly (string | undefined)[]): Promise<Figures[]> {
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const phones: Awaited<ReturnType<typeof loggedInPhone>>[] = [];
  try {
    for (const [index, sources] of states.entries())
      phones.push(await loggedInPhone(join(folder, String(index)), lessons, sources));
    const restarts = phones.map((): RestartFigures[] => []);
    // The first one keeps compiled for the others what only a restart calls.
    for (const { restart } of phones) await restart();
    for (let round = 0; round < RESTARTS; round++)
      for (const [index, { restart }] of phones.entries()) restarts[index]?.push(await restart());
    const figures: Figures[] = [];
    for (const [index, { login, use }] of phones.entries())
      figures.push({ login, restart: medians(restarts[index] ?? []), use: await use() });
    return figures;
  } finally {
    for (const { close } of phones) await close();
    rmSync(folder, { recursive: true, force: true });
  }
}

interface Line {
  readonly name: string;
  readonly unit: 'ms' | 'MB';
  readonly of: (figures: Figures) => number;
  /** The most that it may be, and what that is. */
  readonly most?: (now: Figures, before?: Figures) => readonly [limit: number, reason: string] | undefined;
}

const LIKE_A_RESTART = 1.3;
const likeARestart = ({ use }: Figures) =>
  [use.heap * LIKE_A_RESTART, `${LIKE_A_RESTART} times that after a restart`] as const;

const LINES: readonly Line[] = [
  {
    name: 'first login, until the home',
    unit: 'ms',
    of: ({ login }) => login.untilHome,
    most: ({ login }) => [login.untilLessons / 5, 'a fifth of the time until all lessons are there'],
  },
  { name: 'first login, until all lessons', unit: 'ms', of: ({ login }) => login.untilLessons },
  { name: 'first login, longest task', unit: 'ms', of: ({ login }) => login.longestTask },
  { name: 'first login, written', unit: 'MB', of: ({ login }) => login.written },
  { name: 'memory after the first login', unit: 'MB', of: ({ login }) => login.heap, most: likeARestart },
  {
    name: 'restart, until the home',
    unit: 'ms',
    of: ({ restart }) => restart.untilHome,
    most: (_now, before) => before && [before.restart.untilHome * 0.65, '0.65 times that before'],
  },
  { name: 'restart, longest task', unit: 'ms', of: ({ restart }) => restart.longestTask },
  { name: 'memory after a restart', unit: 'MB', of: ({ use }) => use.heap },
  {
    name: 'memory with resumed downloads',
    unit: 'MB',
    of: ({ use }) => use.heapWithDownloads,
    most: likeARestart,
  },
  { name: 'an answer', unit: 'ms', of: ({ use }) => use.answer },
];

/** With the sources of an earlier state of the app, its figures stand beside. */
export async function comparePhones(lessons: number, earlier?: string): Promise<void> {
  console.log(`\nphone, with ${lessons} lessons`);
  const [now, before] = await playPhones(lessons, earlier ? [undefined, earlier] : [undefined]);
  if (!now) return;
  for (const { name, unit, of, most } of LINES) {
    const was = before ? `${of(before)} ${unit}`.padStart(9) : '';
    const limit = most?.(now, before);
    const demand = limit ? `  (at most ${limit[1]}: ${Math.round(limit[0])} ${unit})` : '';
    const missed = limit && of(now) > limit[0] ? '  FALLS SHORT' : '';
    console.log(
      `  ${name.padEnd(32)}${was}${was && ' →'}${`${of(now)} ${unit}`.padStart(9)}${demand}${missed}`,
    );
  }
}
