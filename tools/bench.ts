/**
 * Measures work on data in a Node that compiles nothing while it runs, as phones don't either: `npm run bench`, or
 * `npm run bench -- stateLog --before a1b2c3d` for some of it beside the figures of an earlier commit.
 */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { sourcesOf } from './earlier';
import { ROOT } from './programs';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { before: { type: 'string' } },
});

function measure(root: string, ...options: readonly string[]): void {
  const args = ['bench', '--run', '--project', 'bench', ...positionals, ...options];
  const { status } = spawnSync(join(root, 'node_modules/.bin/vitest'), args, { cwd: root, stdio: 'inherit' });
  if (status !== 0) process.exitCode = 1;
}

if (values.before) {
  const folder = mkdtempSync(join(tmpdir(), 'bench-'));
  const figures = join(folder, 'before.json');
  measure(sourcesOf(values.before), '--outputJson', figures);
  measure(ROOT, '--compare', figures);
  rmSync(folder, { recursive: true });
} else measure(ROOT);
