import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { ROOT } from '../programs';
import { describe, type Entry, placeIn, readRecord, type Step, textsOf, viewIn } from './record';

const stepOf = (entry: Entry): Step => ({
  ...describe(entry.action),
  ...placeIn(entry),
  view: viewIn(entry),
  broken: entry.violations.flatMap(({ name }) => [
    `${name} does not hold`,
    ...textsOf(entry, 'uncaughtExceptions'),
  ]),
});

/** The program may wait for ever for a browser that was busy. */
const LONGEST_SILENCE = 120_000;

interface Walk {
  readonly debugger: string;
  readonly size: { readonly width: number; readonly height: number };
  readonly url: string;
  /** Where the visitor keeps its record. */
  readonly folder: string;
  /** Called after each step; the walk ends once it gives true. */
  readonly onStep: (step: Step) => boolean;
}

/** Lets the visitor explore the app; gives what the program said when it ended by itself. */
export async function walk({
  debugger: address,
  size,
  url,
  folder,
  onStep,
}: Walk): Promise<string | undefined> {
  const args = [
    ['browser', 'test-external', '--create-target', '--remote-debugger', address],
    ['--width', String(size.width), '--height', String(size.height), '--instrument-javascript', ''],
    ['--output-path', folder, url, 'tools/visitor/visitor.ts'],
  ].flat();
  const program = spawn(join(ROOT, 'node_modules/.bin/bombadil'), args, { cwd: ROOT, detached: true });
  let output = '';
  for (const stream of [program.stdout, program.stderr]) {
    stream.on('data', (text) => {
      output += text;
    });
  }
  const ended = new Promise<void>((resolve) => program.on('close', resolve));
  let hasEnded = false;
  void ended.then(() => {
    hasEnded = true;
  });
  let steps = 0;
  let lastStep = Date.now();
  const follow = () => {
    const entries = readRecord(folder, steps);
    steps += entries.length;
    if (entries.length > 0) lastStep = Date.now();
    return entries.some((entry) => onStep(stepOf(entry)));
  };
  let isSilent = false;
  while (!isSilent && !follow()) {
    if (hasEnded) return output.replace(/^.*WS Invalid.*\n/gm, '');
    isSilent = Date.now() - lastStep > LONGEST_SILENCE;
    await setTimeout(50);
  }
  // Asked to end, it would close the browser, too. It is a child of the program that npm offers.
  if (program.pid && !hasEnded) process.kill(-program.pid, 'SIGKILL');
  await ended;
  return isSilent ? `no step for ${LONGEST_SILENCE / 1000} seconds` : undefined;
}
