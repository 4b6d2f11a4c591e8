import { isPlain, type Plain } from '@meridane/core/common/merge';
import type { StateTransform } from '@meridane/core/config/records';
import * as files from '@meridane/platform/files';
import { nextTurn } from '@meridane/platform/interactions/nextTurn';
import { taskQueue } from '@meridane/platform/taskQueue';
import { findChanges, isDivided, type Path } from './changes';
import { changeText, lineText, readLog, uselessText } from './logText';
import { readAgain, UNREAD } from './readAgain';

// An append-only log of the state's changes, with compaction.

/** What one step writes at most, in characters (a single greater record excepted): it fits into a frame. */
const STEP = 128_000;
/**
 * The log is written anew when so much of it is useless: this share of the rest, and at least so many characters. What is
 * only added never counts, so that the data of a first login are written once.
 */
const SHARE = 0.25;
const LEAST = 256_000;

/** The part of the file service that the log needs. */
export type Disk = Pick<
  typeof files,
  'exists' | 'readText' | 'writeText' | 'appendText' | 'moveFile' | 'remove'
>;

/** One file of the log, with what is known of it. */
interface LogFile {
  path: string;
  lines: number;
  size: number;
  /** About how much of that later lines have made useless. */
  useless: number;
}

const mostUseless = ({ size, useless }: LogFile): number => Math.max(LEAST, (size - useless) * SHARE);

export interface StateLog {
  /** What was stored; nothing at a first start and when it can't be read. */
  readonly restored: Plain | undefined;
  /** A file could not be read. It lies aside, and counts again at a start that finds nothing newer. */
  readonly isIncomplete: boolean;
  /** Brings the stored state up to this one, at the cost of what differs. It may start work in the background. */
  readonly write: (state: Plain, onLaterFailure?: (error: unknown) => void) => Promise<void>;
  /** Leaves nothing on the disk but the last state. */
  readonly forgetPast: () => Promise<void>;
  /** Until what goes on in the background is over. */
  readonly atRest: () => Promise<void>;
}

/** How much text a value has taken, record by record until it is enough. */
function sizeOf(path: Path, value: unknown, enough: number): number {
  if (value === undefined) return 0;
  if (!isDivided(path, value)) return changeText([path, value]).length;
  let size = 0;
  for (const key of Object.keys(value)) {
    if (size < enough) size += sizeOf([...path, key], value[key], enough - size);
  }
  return size;
}

const valueAt = (state: Plain, path: Path): unknown =>
  path.reduce<unknown>((place, key) => (isPlain(place) ? place[key] : undefined), state);

/** Writes what leads from one state to another at the end of a file, step by step. */
async function append(
  disk: Disk,
  file: LogFile,
  [before, after]: readonly [Plain, Plain],
  endsGroup: boolean,
  transform: StateTransform | null,
): Promise<void> {
  const enough = mostUseless(file);
  let { lines, size, useless } = file;
  let texts: string[] = [];
  let length = 0;
  const write = async (ends: boolean) => {
    const line = lineText(lines + 1, ends, texts, transform);
    const text = ends && useless > file.useless ? line + uselessText(useless) : line;
    await disk.appendText(file.path, text);
    lines += 1;
    size += text.length;
    texts = [];
    length = 0;
  };
  for (const change of findChanges(before, after)) {
    if (length > STEP) {
      await write(false);
      // No timer: Android runs none for an app that was left, which it may end at any moment.
      await nextTurn();
    }
    const text = changeText(change);
    texts.push(text);
    length += text.length;
    const [path, value] = change;
    if (useless < enough) useless += sizeOf(path, valueAt(before, path), enough - useless);
    if (value === undefined) useless += text.length;
  }
  await write(endsGroup);
  // Only now: after a failure the group is repeated under the same numbers, and replaces what got written of it.
  file.lines = lines;
  file.size = size;
  file.useless = useless;
}

/**
 * Keeps a state in a file. Each write adds the changes at its end; now and then the whole is written anew beside it and
 * then takes its place. Wherever the app is killed, the last complete state is found again.
 */
export async function openStateLog(
  path: string,
  transform: StateTransform | null = null,
  disk: Disk = files,
): Promise<StateLog> {
  const besidePath = `${path}.new`;
  const unreadPath = `${path}.unread`;
  let isIncomplete = false;

  const takePlace = async (file: LogFile): Promise<void> => {
    await disk.moveFile(file.path, path);
    file.path = path;
  };

  const discardBeside = () => disk.remove(besidePath).catch(() => undefined);

  const read = async (from: string) => {
    const text = await readAgain(async () => ((await disk.exists(from)) ? disk.readText(from) : ''));
    if (text !== UNREAD) return { log: readLog(text, transform), size: text.length, path: from };
    isIncomplete = true;
    if (from !== unreadPath) await disk.moveFile(from, unreadPath).catch(() => undefined);
    return { log: undefined, size: 0, path: from };
  };

  // A complete file beside is the newer one: the app was killed before it could take its place.
  let found = await read(besidePath);
  if (!found.log) {
    if (found.size > 0) await discardBeside();
    found = await read(path);
  }
  if (!found.log && !isIncomplete) {
    const unread = await read(unreadPath);
    if (unread.log) found = unread;
  }
  const { log } = found;
  let current: LogFile = {
    path: found.path,
    lines: log?.lines ?? 0,
    size: found.size,
    useless: log?.useless ?? 0,
  };
  // It may fail: the file counts where it stands, too.
  if (current.path !== path) await takePlace(current).catch(() => undefined);
  let written: Plain = log?.state ?? {};
  let rewriting: Promise<void> | undefined;
  const inTurn = taskQueue();

  /** Small writes go on in the old file meanwhile; what they bring is added before the new one counts. */
  const rewrite = async (): Promise<void> => {
    if (current.path !== path) await inTurn(() => takePlace(current));
    const full = written;
    const next: LogFile = { path: besidePath, lines: 0, size: 0, useless: 0 };
    await disk.writeText(besidePath, '');
    await append(disk, next, [{}, full], false, transform);
    await inTurn(async () => {
      await append(disk, next, [full, written], true, transform);
      current = next;
      await takePlace(next);
    });
  };

  const startRewrite = (): Promise<void> => {
    const done = rewrite().catch(async (error) => {
      // No room, perhaps: the log needs what the unfinished file takes. It tries again when as much is useless once more.
      if (current.path !== besidePath) await discardBeside();
      current.useless = 0;
      throw error;
    });
    const end = () => {
      rewriting = undefined;
    };
    rewriting = done.then(end, end);
    return done;
  };

  const write: StateLog['write'] = (state, onLaterFailure = () => {}) =>
    inTurn(async () => {
      if (findChanges(written, state).next().done) return;
      await append(disk, current, [written, state], true, transform);
      written = state;
      if (current.useless >= mostUseless(current) && !rewriting) startRewrite().catch(onLaterFailure);
    });

  const atRest = async (): Promise<void> => rewriting;

  const forgetPast = async (): Promise<void> => {
    // One that is under way has begun with an earlier state.
    await atRest();
    await startRewrite();
    await disk.remove(unreadPath);
  };

  return { restored: log?.state, isIncomplete, write, forgetPast, atRest };
}
