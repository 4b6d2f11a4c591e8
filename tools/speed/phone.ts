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

async function playPhone(lessons: number, sources?: string): Promise<Figures> {
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const server = await largeServer({}, lessons);
  try {
    const script = (await bundleFor(['android'], join(folder, 'script'), sources))('android');
    const disk = join(folder, 'disk');
    const device = { phone: 'android', language: 'en', script, disk, server: server.url } as const;
    const play = async (story: string) => {
      await playStory(story, { ...device, flags: COMPILES_NOTHING });
      return JSON.parse(readFileSync(join(disk, `${story}.json`), 'utf8'));
    };
    return { login: await play('firstLogin'), restart: await play('restart') };
  } finally {
    await server.close();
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
const likeARestart = ({ restart }: Figures) =>
  [restart.heap * LIKE_A_RESTART, `${LIKE_A_RESTART} times that after a restart`] as const;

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
  { name: 'memory after a restart', unit: 'MB', of: ({ restart }) => restart.heap },
  {
    name: 'memory with resumed downloads',
    unit: 'MB',
    of: ({ restart }) => restart.heapWithDownloads,
    most: likeARestart,
  },
  { name: 'an answer', unit: 'ms', of: ({ restart }) => restart.answer },
];

/** With the sources of an earlier state of the app, its figures stand beside. */
export async function comparePhones(lessons: number, earlier?: string): Promise<void> {
  console.log(`\nphone, with ${lessons} lessons`);
  const before = earlier && (await playPhone(lessons, earlier));
  const now = await playPhone(lessons);
  for (const { name, unit, of, most } of LINES) {
    const was = before ? `${of(before)} ${unit}`.padStart(9) : '';
    const limit = most?.(now, before || undefined);
    const demand = limit ? `  (at most ${limit[1]}: ${Math.round(limit[0])} ${unit})` : '';
    const missed = limit && of(now) > limit[0] ? '  FALLS SHORT' : '';
    console.log(
      `  ${name.padEnd(32)}${was}${was && ' →'}${`${of(now)} ${unit}`.padStart(9)}${demand}${missed}`,
    );
  }
}
