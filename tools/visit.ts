/**
 * A monkey test, which explores the app by pressing at random: `npm run visit -- --minutes 60`, with `--as manager` for
 * one of the sample's people and `--size tablet` for one screen in place of all in turn. A failure names a folder;
 * `npm run visit -- --reproduce <folder>` plays it again.
 */
import { spawnSync } from 'node:child_process';
import { resolve } from 'node:path';
import { parseArgs } from 'node:util';

const option = { type: 'string' } as const;
const { values } = parseArgs({
  options: { minutes: option, seed: option, as: option, size: option, reproduce: option },
});
const { minutes = '10', seed = String(Date.now() % 1e6), as, size, reproduce } = values;

const { status } = spawnSync('npx', ['vitest', 'run', '--project', 'browser', 'tests/visit.test.ts'], {
  stdio: 'inherit',
  env: {
    ...process.env,
    VISIT_MINUTES: minutes,
    VISIT_AS: as,
    VISIT_SIZE: size,
    VISIT_AGAIN: reproduce && resolve(reproduce),
    SEED: seed,
  },
});
process.exitCode = status ?? 1;
