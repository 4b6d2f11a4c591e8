import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { filePickerSettings } from '../server/src/filePicker';

export const ROOT = fileURLToPath(new URL('..', import.meta.url));

interface Surroundings {
  /** The checkout whose programs and packages are used, when it isn't this one. */
  readonly root?: string;
  readonly folder?: string;
  readonly env?: Readonly<Record<string, string>>;
}

/** Runs one of the project's own programs to its end; when it fails, what it has written is the error's text. */
export function run(
  program: string,
  args: readonly string[],
  { root = ROOT, folder = root, env }: Surroundings = {},
): Promise<void> {
  const child = spawn(join(root, 'node_modules/.bin', program), args, {
    cwd: folder,
    env: { ...process.env, ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.on('data', (chunk) => {
      output += chunk;
    });
  }
  return new Promise((resolve, reject) => {
    child.on('error', reject);
    child.on('exit', (code) =>
      code === 0 ? resolve() : reject(new Error(`${program} ${args[0]} ended with ${code}\n${output}`)),
    );
  });
}

/** Runs a command of the Expo project, or of a copy of it; it never asks a question nor reaches out to the network. */
export const expo = (
  args: readonly string[],
  { root = ROOT, folder = join(root, 'app'), env }: Surroundings = {},
): Promise<void> =>
  run('expo', args, {
    root,
    folder,
    env: {
      CI: '1',
      // What a developer has written down for a release is not for these bundles.
      EXPO_NO_DOTENV: '1',
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      NODE_ENV: 'production',
      ...filePickerSettings(''),
      ...env,
    },
  });
