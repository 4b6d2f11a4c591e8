import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { ROOT } from '../bundle';

/** Runs a program of the project's own; when it has complaints, they are the error's text. */
export function passes(program: string, args: readonly string[]): Promise<void> {
  return new Promise((resolve, reject) => {
    const child = spawn(join(ROOT, 'node_modules/.bin', program), args, { cwd: ROOT });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) {
      stream.on('data', (chunk) => {
        output += chunk;
      });
    }
    child.on('error', reject);
    child.on('exit', (code) =>
      code === 0 ? resolve() : reject(new Error(output || `${program} ended with ${code}`)),
    );
  });
}
