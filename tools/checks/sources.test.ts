import { test } from 'vitest';
import { passes } from './run';

test.concurrent('the types hold together', () => passes('tsc', ['--noEmit', '-p', '.']));

test.concurrent('style and imports are as agreed', () =>
  passes('biome', ['check', '--max-diagnostics=50', '--diagnostic-level=error', '--colors=off', '.']));
