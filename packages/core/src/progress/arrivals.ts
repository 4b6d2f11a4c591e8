import { joinLists, overlay, replaceWith, saysTheSame } from '../common/merge';
import { compareText } from '../common/order';
import { isQuestionAnswered } from '../quizzes/answers';
import { CONTENT, joinRuns, withResults } from './joinRuns';
import type { ActiveLesson, ScormTrackingRecord } from './records';
import { isBlank, isFinished, isOtherRun } from './traits';

// Conflict resolution: what the server tells of a learner's runs may come from another device. It never takes away what was
// done on this one.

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

const isSame = (one: ActiveLesson) => (other: ActiveLesson) => !isOtherRun(one, other);

/** Whether one copy of a run tells more of what was done than the other. */
export const differInContent = (one: ActiveLesson, other: ActiveLesson): boolean =>
  one.achieved !== other.achieved || CONTENT.some((name) => one[name] !== other[name]);

const isIn =
  (stored: ActiveLesson | undefined) =>
  (tracking: ScormTrackingRecord): boolean =>
    !!stored?.scormTrackings?.some((known) => saysTheSame(known, tracking));

/** Whether a changed run has packages that were not used here since the server told of them. */
export const hasUnusedPackages = (queued: ActiveLesson, stored: ActiveLesson | undefined): boolean =>
  !!withResults(queued, stored).scormTrackings?.some(isIn(stored));

/** A changed run without those packages. */
export function withoutUnusedPackages(queued: ActiveLesson, stored: ActiveLesson | undefined): ActiveLesson {
  const run = withResults(queued, stored);
  const isUnused = isIn(stored);
  if (!run.scormTrackings?.some(isUnused)) return run;
  return { ...run, scormTrackings: run.scormTrackings.filter((tracking) => !isUnused(tracking)) };
}

/**
 * What waits to be sent lies over what was received, so that the answers of both go out. The copy that the change was
 * made on tells which packages have only been carried along: a package doesn't say when it was used.
 */
export const layOver = (received: ActiveLesson, queued: ActiveLesson, stored?: ActiveLesson): ActiveLesson =>
  replaceWith(queued, joinRuns(received, withoutUnusedPackages(queued, stored)));

/** Two copies from the server; an answer that was overtaken on its way is the older one. */
function joinReceived(stored: ActiveLesson, received: ActiveLesson): ActiveLesson {
  const { cid: _, updateTimeStamp: __, ...known } = stored;
  const isOutdated = compareText(received.lastDate, known.lastDate) < 0;
  return replaceWith(stored, isOutdated ? joinRuns(received, known) : joinRuns(known, received));
}

const addRun = (runs: readonly ActiveLesson[], received: ActiveLesson): readonly ActiveLesson[] =>
  runs.some(isSame(received))
    ? runs.map((run) => (isOtherRun(run, received) ? run : joinReceived(run, received)))
    : [...runs, received];

/** The server counts the attempts at a lesson; one that it has not heard of yet is the latest. */
const numberOfAttempt = ({ attemptNumber, _id }: ActiveLesson): number =>
  attemptNumber ?? (_id ? 1 : Number.POSITIVE_INFINITY);

const isPutAside = (run: ActiveLesson, archived: readonly ActiveLesson[]): boolean =>
  !!run.archived || archived.some(isSame(run));

/**
 * The runs that the learner may be in: who has put one aside has left also the other runs of that attempt. But a retry
 * has the number of the run before it when the server heard of it first. One that is still to be sent is the latest.
 */
function openRuns(
  runs: readonly ActiveLesson[],
  archived: readonly ActiveLesson[],
  queued: ActiveLesson | undefined,
): readonly ActiveLesson[] {
  const left = Math.max(0, ...archived.map(({ attemptNumber = 1 }) => attemptNumber));
  const kept = runs.filter((run) => !isPutAside(run, archived));
  const later = kept.filter((run) => numberOfAttempt(run) > left);
  if (later.length > 0) return later;
  return queued && !queued._id && !isPutAside(queued, archived) ? kept.filter(isSame(queued)) : kept;
}

/** Two devices can each begin a lesson before they hear of the other. A live session has a run of its own. */
const areTwins = (one: ActiveLesson, other: ActiveLesson): boolean =>
  !isFinished(one) && !isFinished(other) && (one._lessonSessionId ?? '') === (other._lessonSessionId ?? '');

/** The run with packages where they were left later. What was reached in them stays. */
function withPackages(run: ActiveLesson, left: ActiveLesson['scormTrackings']): ActiveLesson {
  if (!left?.length) return run;
  const scormTrackings = joinLists('_chapterId', run.scormTrackings, left, overlay);
  return replaceWith(run, withResults({ ...run, scormTrackings }, run));
}

const byLastDate = (one: ActiveLesson, other: ActiveLesson): number =>
  compareText(one.lastDate, other.lastDate);

/** The run with what was done in its twin. */
function unite(run: ActiveLesson, twin: ActiveLesson): ActiveLesson {
  const { _lessonId, ...fields } = twin;
  const done: ActiveLesson = {
    _lessonId,
    ...Object.fromEntries(CONTENT.map((name) => [name, fields[name]])),
    // When a question was only shown there is the other run's own: the server would keep it out of this one for ever.
    entryQuizzAnswers: fields.entryQuizzAnswers?.filter(isQuestionAnswered),
    answers: fields.answers?.filter(isQuestionAnswered),
  };
  // The second join brings the lists back into the order of the run.
  const whole = replaceWith(run, joinRuns(run, joinRuns(done, run)));
  // The run may have its packages from an earlier copy of the twin.
  return byLastDate(run, twin) < 0 ? withPackages(whole, twin.scormTrackings) : whole;
}

/** A run with what was done in it here and is still to be sent. */
const asPlayed = (run: ActiveLesson, { queued, stored }: HeldRuns): ActiveLesson =>
  queued && isSame(run)(queued)
    ? layOver(run, queued, stored && isSame(run)(stored) ? stored : undefined)
    : run;

/**
 * The first is the one that counts. Of finished runs that is the better one, as the server has judged them, and an empty
 * one hides no other. In doubt, the learner stays in the same run.
 */
function inOrder(runs: readonly ActiveLesson[], held: HeldRuns, isHistory: boolean): readonly ActiveLesson[] {
  const rankOf = (run: ActiveLesson): readonly number[] => {
    const played = asPlayed(run, held);
    const result = isFinished(played) ? [true, !!run.stats?.success, run.score ?? 0] : [false, false, 0];
    const isShown = !!held.shown && isSame(run)(held.shown);
    return [...result, !isBlank(played), !isHistory && isShown, numberOfAttempt(run)].map(Number);
  };
  return [...runs].sort((one, other) => {
    const [ranks, others] = [rankOf(one), rankOf(other)];
    const first = ranks.findIndex((rank, i) => rank !== others[i]);
    if (first >= 0) return others[first] - ranks[first];
    // Each device has to choose the same.
    return compareText(other.startDate, one.startDate) || compareText(other._id, one._id);
  });
}

/**
 * Takes in runs of one lesson. The lesson's history has all that the server knows, also those put aside; any other
 * answer may leave some out.
 */
export function takeIn(held: HeldRuns, arrived: readonly ActiveLesson[], isHistory = false): HeldRuns {
  const { stored, queued, rival } = held;
  const archived = [...held.archived, ...arrived.filter((run) => run.archived)];
  const runs = arrived.reduce(addRun, [stored ?? [], rival ?? []].flat());

  const [present, ...others] = inOrder(openRuns(runs, archived, queued), held, isHistory);
  if (!present) return { ...held, stored: stored && runs.find(isSame(stored)) };

  const played = asPlayed(present, held);
  const twins = others.filter((run) => isHistory && areTwins(asPlayed(run, held), played)).sort(byLastDate);
  // The server has yet to hear of the packages that were used here: no date of its own tells of them.
  const usedHere = queued && withoutUnusedPackages(queued, stored).scormTrackings;
  const whole = withPackages(twins.map((run) => asPlayed(run, held)).reduce(unite, played), usedHere);

  const toSend = (): ActiveLesson | undefined => {
    if (!queued) return whole === present ? undefined : whole;
    if (isSame(present)(queued) || twins.some(isSame(queued))) return whole;
    // The last answers of a run that was put aside still have to reach the server, and so has a restart.
    if (isPutAside(queued, archived)) return queued;
    if (isBlank(queued)) return isBlank(present) || archived.length > 0 ? queued : undefined;
    return !queued._id && areTwins(queued, whole) ? unite(queued, whole) : queued;
  };
  return {
    ...held,
    // Packages of the others were not used here, either.
    stored: twins.length > 0 ? withPackages(present, twins.reduce(unite, present).scormTrackings) : present,
    queued: toSend(),
    rival: isHistory ? undefined : others.find(({ _id }) => _id),
  };
}
