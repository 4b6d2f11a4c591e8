/*
 * Starts `tsc` and `biome` side by side, each as a test of its own.
 */
import { test } from 'vitest';
import { run } from '../programs';

test.concurrent('the types hold together', () => run('tsc', ['--noEmit', '-p', '.']));

test.concurrent('style and imports are as agreed', () =>
  run('biome', ['check', '--max-diagnostics=50', '--diagnostic-level=error', '--colors=off', '.']));
