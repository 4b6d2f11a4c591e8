import { replaceWith } from '../common/merge';
import { compareText } from '../common/order';
import { numberOf } from '../common/unknown';
import { isBlank, isFinished, isOtherAttempt } from './attempts';
import { CONTENT, joinRuns } from './joinRuns';
import type { ActiveLesson, BattleRecord } from './records';

// What the server tells of a learner's runs may come from another device. It never takes away what was done on this one.

const NUMBERS = ['achieved', 'score', 'attemptNumber'] as const;

/** A run as it enters the app: some servers write its numbers as texts. */
export function typedRun(received: ActiveLesson): ActiveLesson {
  const texts = NUMBERS.filter((name) => typeof received[name] === 'string');
  if (texts.length === 0) return received;
  return { ...received, ...Object.fromEntries(texts.map((name) => [name, numberOf(received[name])])) };
}

/** The same for the sides of a battle. */
export function typedBattle(received: BattleRecord): BattleRecord {
  if (!received.users?.some(({ lessonActive }) => lessonActive && typedRun(lessonActive) !== lessonActive))
    return received;
  const users = received.users.map((user) =>
    user.lessonActive ? { ...user, lessonActive: typedRun(user.lessonActive) } : user,
  );
  return { ...received, users };
}

/** What a device holds of the learner's runs through one lesson. */
export interface HeldRuns {
  /** The run that counts, as the server has it. */
  readonly stored?: ActiveLesson;
  /** The one that was changed here, and is still to be sent. */
  readonly queued?: ActiveLesson;
  /** The run that the learner is in. */
  readonly shown?: ActiveLesson;
  /** Another one that the server has, until the lesson's history tells whether one of the two was put aside. */
  readonly rival?: ActiveLesson;
  /** Those that the learner has put aside for a later one. */
  readonly archived: readonly ActiveLesson[];
}

const isSame = (one: ActiveLesson) => (other: ActiveLesson) => !isOtherAttempt(one, other);

/** Whether one copy of a run tells more of what was done than the other. */
export const differInContent = (one: ActiveLesson, other: ActiveLesson): boolean =>
  one.achieved !== other.achieved || CONTENT.some((name) => one[name] !== other[name]);

/** What waits to be sent lies over what was received, so that the answers of both go out. */
export const layOver = (received: ActiveLesson, queued: ActiveLesson): ActiveLesson =>
  replaceWith(queued, joinRuns(received, queued));

/** Two copies from the server; an answer that was overtaken on its way is the older one. */
function joinReceived(stored: ActiveLesson, received: ActiveLesson): ActiveLesson {
  const { cid: _, updateTimeStamp: __, ...known } = stored;
  const isOutdated = compareText(received.lastDate, known.lastDate) < 0;
  return replaceWith(stored, isOutdated ? joinRuns(received, known) : joinRuns(known, received));
}

const addRun = (runs: readonly ActiveLesson[], received: ActiveLesson): readonly ActiveLesson[] =>
  runs.some(isSame(received))
    ? runs.map((run) => (isOtherAttempt(run, received) ? run : joinReceived(run, received)))
    : [...runs, received];

/** The first difference decides. */
function compareRanks(one: readonly number[], other: readonly number[]): number {
  const place = one.findIndex((rank, i) => rank !== other[i]);
  return place < 0 ? 0 : one[place] - other[place];
}

/** The server counts the attempts at a lesson; one that it has not heard of yet is the latest. */
const numberOfAttempt = ({ attemptNumber, _id }: ActiveLesson): number =>
  attemptNumber ?? (_id ? 1 : Number.POSITIVE_INFINITY);

/** Who has put an attempt aside has left all earlier ones, too. */
const isPutAside = (run: ActiveLesson, archived: readonly ActiveLesson[]): boolean =>
  !!run.archived ||
  archived.some(
    (other) => isSame(run)(other) || (!!other._id && numberOfAttempt(run) < numberOfAttempt(other)),
  );

/** Two devices can each begin a lesson before they hear of the other. A live session has a run of its own. */
const areTwins = (one: ActiveLesson, other: ActiveLesson): boolean =>
  !isFinished(one) && !isFinished(other) && (one._lessonSessionId ?? '') === (other._lessonSessionId ?? '');

/** The run with what was done in its twin. */
function unite(run: ActiveLesson, twin: ActiveLesson): ActiveLesson {
  const { _lessonId, ...fields } = twin;
  const done = { _lessonId, ...Object.fromEntries(CONTENT.map((name) => [name, fields[name]])) };
  // The second join brings the lists back into the order of the run.
  return replaceWith(run, joinRuns(run, joinRuns(done, run)));
}

/**
 * Takes in runs of one lesson. The lesson's history has all that the server knows, also those put aside; any other
 * answer may leave some out.
 */
export function takeIn(held: HeldRuns, arrived: readonly ActiveLesson[], isHistory = false): HeldRuns {
  const { stored, queued, shown, rival } = held;
  const archived = [...held.archived, ...arrived.filter((run) => run.archived)];
  const runs = arrived.reduce(
    addRun,
    [stored, rival].filter((run) => run !== undefined),
  );

  const asPlayed = (run: ActiveLesson) => (queued && isSame(run)(queued) ? layOver(run, queued) : run);
  /** An empty run hides neither a finished one nor one that was begun. In doubt, the learner stays in his. */
  const rankOf = (run: ActiveLesson): readonly number[] => [
    Number(isFinished(asPlayed(run))),
    Number(!isBlank(asPlayed(run))),
    Number(!isHistory && !!shown && isSame(run)(shown)),
    numberOfAttempt(run),
  ];
  const open = runs
    .filter((run) => !isPutAside(run, archived))
    .sort((a, b) => compareRanks(rankOf(b), rankOf(a)));
  const present = open[0] ?? (stored || !isHistory ? runs[0] : undefined);
  if (!present) return held;

  // Who has restarted a lesson wants nothing of an earlier run in the new one.
  const isRestarted = archived.length > 0;
  const twins = open
    .slice(1)
    .map(asPlayed)
    .filter((run) => isHistory && !isRestarted && areTwins(run, asPlayed(present)));
  const whole = twins.reduce(unite, asPlayed(present));

  const toSend = (): ActiveLesson | undefined => {
    if (!queued) return whole === present ? undefined : whole;
    if (isSame(present)(queued) || twins.some(isSame(queued))) return whole;
    // The last answers of a run that was put aside still have to reach the server.
    if (isPutAside(queued, archived)) return queued;
    if (isBlank(queued)) return isBlank(present) ? queued : undefined;
    const isNewHere = !queued._id && !isRestarted;
    return isNewHere && areTwins(queued, whole) ? unite(queued, whole) : queued;
  };
  return {
    ...held,
    stored: present,
    queued: toSend(),
    rival: isHistory ? undefined : open[1],
  };
}
