import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { ROOT } from '../programs';

/** One line of the record that the visitor keeps. */
interface Entry {
  /** In microseconds. */
  readonly timestamp: number;
  readonly action: unknown;
  readonly snapshots: readonly { readonly name: string | null; readonly value: unknown }[];
  readonly violations: readonly { readonly name: string }[];
}

export interface Step {
  /** What was done, as a person would tell it. */
  readonly text: string;
  /** What was pressed. */
  readonly target?: string;
  /** The page to which it led, and the modal over it. */
  readonly route: string;
  readonly modal: string;
  /** When it was over. */
  readonly time: number;
  /** The laws that no longer hold after it. */
  readonly broken: readonly string[];
}

interface Details {
  readonly text?: string;
  readonly fingerprint?: {
    readonly accessible_name?: string;
    readonly text_content?: string;
    readonly tag?: string;
  };
}

function readStep(line: string): Step {
  const { timestamp, action, snapshots, violations }: Entry = JSON.parse(line);
  const [[kind, value]] = Object.entries<unknown>(
    typeof action === 'string' ? { [action]: {} } : Object(action ?? { Start: {} }),
  );
  const { text, fingerprint }: Details = Object(value);
  const target = fingerprint?.accessible_name ?? fingerprint?.text_content ?? fingerprint?.tag;
  const object = text ?? target;
  const textsOf = (snapshot: string): readonly string[] => {
    const value = snapshots.find(({ name }) => name === snapshot)?.value;
    return Array.isArray(value) ? value.map(String) : [];
  };
  const [route = '', modal = ''] = textsOf('place');
  return {
    text: object === undefined ? kind : `${kind} ${JSON.stringify(object)}`,
    target,
    route,
    modal,
    time: timestamp / 1000,
    broken: violations.flatMap(({ name }) => [`${name} does not hold`, ...textsOf('uncaughtExceptions')]),
  };
}

interface Walk {
  readonly debugger: string;
  readonly size: { readonly width: number; readonly height: number };
  readonly url: string;
  /** Where the visitor keeps its record. */
  readonly folder: string;
  /** A record whose steps it takes again. */
  readonly again?: string;
  /** Called after each step; the walk ends once it gives true. */
  readonly onStep: (step: Step) => boolean;
}

const RECORD = 'trace.jsonl';

const linesOf = (folder: string): readonly string[] =>
  existsSync(join(folder, RECORD)) ? readFileSync(join(folder, RECORD), 'utf8').split('\n').slice(0, -1) : [];

/** Once it has taken all steps the program would close the browser: some more keep it waiting until it is ended. */
function toPlay(record: string, folder: string): string {
  const steps = linesOf(record);
  const wait = steps.find((line) => JSON.parse(line).action === 'Wait') ?? '';
  const copy = join(folder, 'again');
  mkdirSync(copy);
  writeFileSync(join(copy, RECORD), [...steps, ...Array(200).fill(wait), ''].join('\n'));
  return copy;
}

/** Lets the visitor explore the app; gives what the program said when it ended by itself. */
export async function walk({
  debugger: address,
  size,
  url,
  folder,
  again,
  onStep,
}: Walk): Promise<string | undefined> {
  const args = [
    ['browser', 'test-external', '--create-target', '--remote-debugger', address],
    ['--width', String(size.width), '--height', String(size.height), '--instrument-javascript', ''],
    again ? ['--reproduce', toPlay(again, folder)] : [],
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
  const follow = () => {
    const lines = linesOf(folder).slice(steps);
    steps += lines.length;
    return lines.some((line) => onStep(readStep(line)));
  };
  while (!follow()) {
    if (hasEnded) return output.replace(/^.*WS Invalid.*\n/gm, '');
    await setTimeout(50);
  }
  // Asked to end, it would close the browser, too. It is a child of the program that npm offers.
  if (program.pid && !hasEnded) process.kill(-program.pid, 'SIGKILL');
  await ended;
  return undefined;
}
