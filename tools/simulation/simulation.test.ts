import { startServer } from '@meridane/server/server';
import { longestPageOf } from '@meridane/server/state';
import { expect, test, vi } from 'vitest';
import { NO_ROOM } from './disk';
import { makeDevices } from './makeDevices';
import { simulate } from './simulate';

// The clips that are filmed here have no pictures.
vi.mock('@meridane/platform/videoFrames', () => ({ saveFrames: async () => {} }));

const devices = await makeDevices();

// `npm run simulate` runs other seeds, and more.
const first = Number(process.env.SEED ?? 1);
const count = Number(process.env.SEEDS ?? 200);
const habit = process.env.HABIT;
const CHUNK = 50;

const chunks = Array.from({ length: Math.ceil(count / CHUNK) }, (_, i) => {
  const start = first + i * CHUNK;
  return [start, Math.min(start + CHUNK, first + count) - 1] as const;
});

test.each(chunks)(
  'what learners make reaches the server, whatever happens (seeds %i to %i)',
  async (from, to) => {
    const server = await startServer();
    // As for learners with hundreds of runs and lessons, whose lists break off in the middle.
    longestPageOf(server.state).length = 1;
    const failures: string[] = [];
    const reports = vi.spyOn(console, 'error').mockImplementation(() => {});
    for (let seed = from; seed <= to; seed++) {
      reports.mockClear();
      const { problems, events } = await simulate(seed, server, devices, habit);
      problems.push(
        ...reports.mock.calls
          .flat()
          .flatMap((error) => (String(error) === String(NO_ROOM) ? [] : [`reported ${error}`])),
      );
      if (problems.length > 0) failures.push(`seed ${seed}: ${problems.join('; ')}`);
      if (count === 1) console.log(events.join('\n'));
    }
    await server.close();
    expect(failures).toEqual([]);
  },
  300_000,
);
