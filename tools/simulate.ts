/**
 * A fuzz test of whether all that learners make reaches the server: `npm run simulate -- --seeds 5000`. A failure names
 * its seed; `npm run simulate -- --seed 4711` repeats that one and tells what happened. With `--habit learn` or
 * `--habit learn,fight`, learners do nothing else: a fault of one kind shows sooner.
 */
import { spawnSync } from 'node:child_process';
import { parseArgs } from 'node:util';

const option = { type: 'string' } as const;
const { values } = parseArgs({ options: { seeds: option, seed: option, habit: option } });
const { seed = '1', seeds = values.seed ? '1' : '1000' } = values;

const { status } = spawnSync(
  'npx',
  ['vitest', 'run', '--project', 'simulation', 'tools/simulation/simulation'],
  {
    stdio: 'inherit',
    env: { ...process.env, SEED: seed, SEEDS: seeds, HABIT: values.habit },
  },
);
process.exitCode = status ?? 1;
