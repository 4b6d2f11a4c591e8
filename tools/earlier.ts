/*
 * Unpacks a commit under `.cache` and installs its packages there. The work happens in a draft
 * that is renamed last, so a folder with the final name is complete and is returned at once.
 */
import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT } from './programs';

/** The folder of an earlier commit's sources with their packages, unpacked on the first call. */
export function sourcesOf(commit: string): string {
  const git = (...args: string[]) => execFileSync('git', args, { cwd: ROOT, encoding: 'utf8' }).trim();
  // A branch or tag becomes the hash of its commit, so once it moves it gets another folder.
  const folder = join(ROOT, '.cache', `at-${git('rev-parse', '--short=12', `${commit}^{commit}`)}`);
  if (existsSync(folder)) return folder;
  console.log(`Unpacking ${commit} and its packages …`);
  const draft = `${folder}.draft`;
  // Leftovers of an interrupted run would mix with the new files.
  rmSync(draft, { recursive: true, force: true });
  mkdirSync(draft, { recursive: true });
  git('archive', '--format=tar', '--output', `${draft}.tar`, commit);
  execFileSync('tar', ['-xf', `${draft}.tar`, '-C', draft]);
  rmSync(`${draft}.tar`);
  execFileSync('npm', ['ci', '--prefer-offline', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: draft,
    stdio: 'inherit',
  });
  renameSync(draft, folder);
  return folder;
}
