/** Plays a first login and a restart on a phone whose engine compiles nothing while it runs, as real ones do. */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { bundleFor, playStory } from '../phone/start';
import type { LoginFigures, RestartFigures } from '../phone/stories/speed';
import { largeServer } from './stage';

interface Figures {
  readonly login: LoginFigures;
  readonly restart: RestartFigures;
}

/** `--jitless` would also leave out the played phone's own database and layout, which are WebAssembly. */
const COMPILES_NOTHING = ['--no-opt', '--no-maglev', '--no-sparkplug', '--regexp-interpret-all'];
/** Those two are ready before the app starts. Compiled while it runs, they would take almost as long as all that it does. */
const IS_READY = ['--no-liftoff', '--no-wasm-lazy-compilation'];

/** Single ones lie far apart on a busy machine, and only the first one compiles the script. */
const ROUNDS = 3;

const median = (values: readonly number[]): number =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

/** A phone with a server of its own, on which a learner logs in for the first time as often as it is asked to. */
async function newPhone(folder: string, lessons: number, sources?: string) {
  const server = await largeServer({}, lessons, { sources });
  const script = (await bundleFor(['android'], join(folder, 'script'), sources))('android');
  const disk = join(folder, 'disk');
  const play = async (story: string) => {
    const flags = [...COMPILES_NOTHING, ...IS_READY];
    await playStory(story, { phone: 'android', language: 'en', script, disk, server: server.url, flags });
    return JSON.parse(readFileSync(join(disk, `${story}.json`), 'utf8'));
  };
  return {
    async play(): Promise<Figures> {
      rmSync(disk, { recursive: true, force: true });
      return { login: await play('firstLogin'), restart: await play('restart') };
    },
    close: () => server.close(),
  };
}

/** The figures of each state of the app. They take turns, so that other work on the machine hits them alike. */
async function playPhones(
  lessons: number,
  states: readonly (string | undefined)[],
): Promise<readonly (readonly Figures[])[]> {
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const phones: Awaited<ReturnType<typeof newPhone>>[] = [];
  try {
    for (const [index, sources] of states.entries())
      phones.push(await newPhone(join(folder, String(index)), lessons, sources));
    const runs = phones.map((): Figures[] => []);
    for (let round = 0; round < ROUNDS; round++)
      for (const [index, { play }] of phones.entries()) runs[index]?.push(await play());
    return runs;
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
  readonly most?: readonly [limit: (figures: Figures) => number, reason: string];
}

const LIKE_A_RESTART = 1.3;
const likeARestart: Line['most'] = [
  ({ restart }) => restart.heap * LIKE_A_RESTART,
  `${LIKE_A_RESTART} times that after a restart`,
];

const LINES: readonly Line[] = [
  {
    name: 'first login, until the home',
    unit: 'ms',
    of: ({ login }) => login.untilHome,
    most: [({ login }) => login.untilLessons / 5, 'a fifth of the time until all lessons are there'],
  },
  { name: 'first login, until all lessons', unit: 'ms', of: ({ login }) => login.untilLessons },
  { name: 'first login, longest task', unit: 'ms', of: ({ login }) => login.longestTask },
  { name: 'first login, written', unit: 'MB', of: ({ login }) => login.written },
  { name: 'memory after the first login', unit: 'MB', of: ({ login }) => login.heap, most: likeARestart },
  { name: 'restart, until the home', unit: 'ms', of: ({ restart }) => restart.untilHome },
  { name: 'restart, longest task', unit: 'ms', of: ({ restart }) => restart.longestTask },
  { name: 'memory after a restart', unit: 'MB', of: ({ restart }) => restart.heap },
  {
    name: 'memory with resumed downloads',
    unit: 'MB',
    of: ({ restart }) => restart.heapWithDownloads,
    most: likeARestart,
  },
  { name: 'a downloaded file', unit: 'ms', of: ({ restart }) => restart.download },
  { name: 'an answer', unit: 'ms', of: ({ restart }) => restart.answer },
  { name: 'the first look into the catalogue', unit: 'ms', of: ({ restart }) => restart.explore },
];

const told = (value: number, unit: string) => `${value.toFixed(value < 10 ? 1 : 0)} ${unit}`;

/** With the sources of an earlier state of the app, its figures stand beside. */
export async function comparePhones(lessons: number, earlier?: string): Promise<void> {
  console.log(`\nphone, with ${lessons} lessons`);
  const [now = [], before] = await playPhones(lessons, earlier ? [undefined, earlier] : [undefined]);
  for (const { name, unit, of, most } of LINES) {
    const value = median(now.map(of));
    const was = before ? `${told(median(before.map(of)), unit).padStart(9)} →` : '';
    const limit = most ? median(now.map(most[0])) : Number.POSITIVE_INFINITY;
    const demand = most ? `  (at most ${most[1]}: ${told(limit, unit)})` : '';
    const missed = value > limit ? '  FALLS SHORT' : '';
    console.log(`  ${name.padEnd(34)}${was}${told(value, unit).padStart(9)}${demand}${missed}`);
  }
}
