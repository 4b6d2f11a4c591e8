/*
 * Shows that the simulation notices broken behaviour and that the breakage itself is what it
 * notices. Each case plants a replacement in one module, builds devices on it and tries seeds
 * until a run reports problems. The same seed must then pass on devices built from the real
 * modules.
 */
import { startServer } from '@meridane/server/server';
import { expect, test, vi } from 'vitest';
import { makeDevices } from './makeDevices';
import { type MakeDevice, simulate } from './simulate';

vi.mock('@meridane/platform/videoFrames', () => ({ saveFrames: async () => {} }));

type Planted = Readonly<Record<string, unknown>>;
type Answers = readonly { readonly values?: readonly unknown[] }[] | undefined;

/** What the simulation is there to find, each in place of what its module does. */
const FAULTS: readonly (readonly [name: string, module: string, planted: Planted])[] = [
  [
    'answers that are merged by their place in the list',
    '@meridane/core/quizzes/joinAnswers',
    {
      // The values go by index, and a known value wins. With known [A: 1] and later [B: 2] the
      // lengths are equal, so the entry for B is kept but carries 1.
      joinAnswers: (known: Answers = [], later: Answers = []) =>
        (later.length < known.length ? known : later).map((answer, i) => {
          const values = [known[i]?.values, later[i]?.values].filter((each) => each?.length);
          return { ...answer, values: values[0] ?? [] };
        }),
    },
  ],
  [
    'a queue that is sent over what has come from the other device',
    '@meridane/core/progress/joinRuns',
    { joinRuns: (_known: unknown, later: unknown) => later },
  ],
  [
    'a logout that drops what waits',
    '@meridane/core/sync/queues',
    { countWaiting: () => 0, getLosses: () => [] },
  ],
  [
    'finished runs that lose their answers when they are put apart',
    '@meridane/core/progress/keptApart',
    { contentOf: ({ _lessonId }: { readonly _lessonId: string }) => ({ _lessonId }) },
  ],
];

/**
 * Built before any `doMock`, so these devices hold the real modules throughout.
 */
const soundDevices = await makeDevices();

/** More learners than it takes. */
const ENOUGH = 100;

test.each(FAULTS)('the simulation finds %s', async (_name, module, planted) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Keeps the module's other exports. `doMock` only affects later imports, hence `makeDevices`
  // comes between it and `doUnmock`.
  vi.doMock(module, async (original) => ({ ...(await original<object>()), ...planted }));
  const devices = await makeDevices();
  vi.doUnmock(module);
  const server = await startServer();
  const problemsOf = async (seed: number, made: readonly MakeDevice[]) =>
    (await simulate(seed, server, made, 'learn')).problems;
  let seed = 1;
  // Seeds 1 to 99 are run; reaching 100 means that nothing was found.
  while (seed < ENOUGH && (await problemsOf(seed, devices)).length === 0) seed += 1;
  expect(seed).toBeLessThan(ENOUGH);
  // It is the fault that was found.
  expect(await problemsOf(seed, soundDevices)).toEqual([]);
  await server.close();
});
