import { test } from 'vitest';
import { run } from './programs';

const PATIENTLY = { timeout: 300_000 };

test.concurrent('the types hold together', PATIENTLY, () => run('tsc', ['--noEmit', '-p', '.']));

test.concurrent('style and imports are as agreed', PATIENTLY, () =>
  run('biome', ['check', '--max-diagnostics=50', '--diagnostic-level=error', '--colors=off', '.']),
);

test.concurrent('whatever is exported is used, or offered to others', PATIENTLY, () => run('knip', []));
