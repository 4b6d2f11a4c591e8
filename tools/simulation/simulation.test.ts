import { startServer } from '@meridane/server/server';
import { expect, test } from 'vitest';
import { simulate } from './simulate';

const first = Number(process.env.SEED ?? 1);
const count = Number(process.env.SEEDS ?? 200);

test('what a learner makes reaches the server, whatever happens', async () => {
  const server = await startServer();
  const failures: string[] = [];
  for (let seed = first; seed < first + count; seed++) {
    const { problems, events } = await simulate(seed, server);
    if (problems.length > 0) failures.push(`seed ${seed}: ${problems.join('; ')}`);
    if (problems.length > 0 && count === 1) console.log(events.join('\n'));
  }
  await server.close();
  expect(failures).toEqual([]);
}, 600_000);
