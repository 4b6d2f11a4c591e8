import type { PreparedRequest, Result } from '../requests/endpoint';
import type { Saved } from './afterSave';

/** A save that stores all of a record, in place of what the server had. */
export interface Turn {
  readonly send: () => Promise<Result>;
  readonly saved: (answer?: unknown) => Saved;
  /** Hears of an earlier save: of its answer, or that this one is sent in its place. */
  readonly follow: (earlier: Saved) => void;
  readonly settle: (result: Promise<Result>) => void;
  /** A later save does not do all that this one does. */
  readonly isNeeded?: boolean;
}

/** By record: the first is being sent, the others wait. */
const lines = new Map<string, Turn[]>();

async function serve(record: string, line: Turn[]): Promise<void> {
  lines.set(record, line);
  for (let turn = line[0]; turn; turn = line[0]) {
    const sending = turn.send();
    const { response, error } = await sending.catch((): Result => ({}));
    line.shift();
    if (response && !error) for (const later of line) later.follow(turn.saved(response.body));
    turn.settle(sending);
  }
  lines.delete(record);
}

/** Coalesces saves that wait: only the newest is sent, which has what the others have. They end as it does. */
function inPlaceOf(earlier: Turn, turn: Turn): Turn {
  turn.follow(earlier.saved());
  const settle: Turn['settle'] = (result) => {
    earlier.settle(result);
    turn.settle(result);
  };
  return { ...turn, settle };
}

/** Saves of one record, in one session and for one account, wait for one another: an older one must not arrive last. */
export function takeTurn({ url, query, session }: PreparedRequest, turn: Turn): void {
  const record = JSON.stringify([session?.token, url, query]);
  const line = lines.get(record);
  const last = line && line.length > 1 ? line.at(-1) : undefined;
  if (!line) serve(record, [turn]);
  else if (last && !last.isNeeded) line.splice(-1, 1, inPlaceOf(last, turn));
  else line.push(turn);
}
