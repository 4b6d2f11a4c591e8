/*
 * Reads one learner's things out of the server's state and files them under text names, so that
 * the ledger's `compare` can set them against what was noted for the devices. `holdingsOf` goes
 * through runs, battles, messages and the rest, keeps what is the learner's and gathers the values
 * in one map. Both sides have to build a name alike, or one thing shows up as missing and as
 * unexpected. The predicates at the end know a kind by how its name begins, so changing a prefix
 * also changes how that kind is compared.
 */
import type { Run } from '@meridane/server/content/runTypes';
import { runsOf } from '@meridane/server/routes/activeLessons';
import { battlesOf } from '@meridane/server/routes/battles';
import { ratingsOf, sharesOf, suggestionsOf } from '@meridane/server/routes/lessons';
import { revisionsOf } from '@meridane/server/routes/revisions';
import { moodsOf, viewingsOf } from '@meridane/server/routes/tips';
import { activitiesOf } from '@meridane/server/routes/userActivities';
import type { LearningState } from '@meridane/server/state';
import {
  type Facts,
  type FileContent,
  factsOfProfile,
  factsOfRun,
  factsOfTip,
  factsOfViewing,
} from './facts';
import type { Holdings } from './ledger';

/** With its answers: a clock that was set back may show the same time twice. */
export const nameOfRevision = (startTime: unknown, answers: readonly unknown[]): string =>
  `revision ${startTime} of ${JSON.stringify(answers)}`;

export const nameOfRating = (learner: string, lesson: string): string => `rating ${learner} ${lesson}`;

export const PROFILE = 'profile';
/**
 * Has to equal what `addFacts` builds from `PROFILE` and the key `alias` of `factsOfProfile`.
 */
export const ALIAS = `${PROFILE} alias`;

/**
 * `hasCopies` looks for the beginning `viewing `, which the names of the record's facts share.
 */
export const nameOfViewing = (tip: string): string => `viewing of ${tip}`;

export const nameOfFeeling = (tip: string): string => `feeling for ${tip}`;

/**
 * `mayRepeat` looks for the beginning `time `.
 */
export const nameOfTime = (type: string, startDate: string): string => `time to ${type} from ${startDate}`;

export const nameOfBattle = (clientId: string): string => `battle ${clientId}`;

interface Asked {
  readonly state: LearningState;
  /** Whose things they are. */
  readonly learner: string;
  /**
   * Supplied by the caller, since the name has to match the one under which the run was noted.
   */
  readonly nameOfRun: (run: Pick<Run, 'clientId' | '_lessonId'>) => string;
  readonly contentOf: FileContent;
}

/** What the server holds that a learner made, by the names that the ledger gives it. */
export function holdingsOf({ state, learner, nameOfRun, contentOf }: Asked): Holdings {
  const holdings = new Map<string, string[]>();
  const add = (thing: string, value: unknown) => {
    // A second value is appended, not written over the first, so that `compare` can report a thing
    // that is there twice. The ledger stores its values as JSON too, and the two are compared as
    // strings.
    holdings.set(thing, [...(holdings.get(thing) ?? []), JSON.stringify(value)]);
  };
  const addFacts = (name: string, facts: Facts) => {
    // An undefined fact leaves no entry at all, as with a question that was only shown. The space
    // before the fact is where the ledger's `factsOf` splits a name.
    for (const [fact, value] of Object.entries(facts)) if (value !== undefined) add(`${name} ${fact}`, value);
  };
  const addRecord = (name: string, facts: Facts) => {
    // Makes a record without any facts count as present, and two records of one name show as
    // `begun` twice.
    add(name, 'begun');
    addFacts(name, facts);
  };
  const isOwn = ({ _userId }: { readonly _userId: string }) => _userId === learner;

  for (const run of [...runsOf(state).values()].filter(isOwn)) {
    addRecord(nameOfRun(run), factsOfRun(run));
    if (run.archived) add(`${nameOfRun(run)} place`, 'archived');
  }
  for (const { clientId, users } of battlesOf(state).values()) {
    // A battle holds a run for each user; only the learner's own side is taken.
    for (const { lessonActive } of users.filter(isOwn))
      addRecord(nameOfBattle(clientId), factsOfRun(lessonActive));
  }
  for (const discussion of state.content.discussions) {
    if (discussion._ownerId === learner) add(`discussion ${discussion.title}`, 'opened');
    for (const { _ownerId, type, body, clientCreationDate } of discussion.comments) {
      // A comment without a body is told apart by its creation date.
      if (_ownerId === learner) add(`${type} ${body ?? clientCreationDate}`, 'said');
    }
  }
  // The whole share serves as the name, and it has to begin with the learner's id to be counted.
  for (const share of sharesOf(state)) if (share.startsWith(learner)) add(`share ${share}`, 'sent');
  for (const [key, { lessonId, score }] of ratingsOf(state)) {
    if (key.startsWith(learner)) add(nameOfRating(learner, lessonId), score);
  }
  // Without `addRecord` there is no `begun` entry: a learner with no account or no changes simply
  // adds nothing.
  addFacts(PROFILE, factsOfProfile(contentOf, state.accounts.get(learner)?.profile ?? {}));
  for (const { clientId } of [...suggestionsOf(state).values()].filter(isOwn)) {
    add(`suggestion ${clientId}`, 'made');
  }
  for (const { _ownerUserId, startTimeStamp, answers } of revisionsOf(state)) {
    // Only the values go into the name, in their order: answers of [1] and [2] end it with
    // `[[1],[2]]`.
    const given = answers.map(({ values }) => values);
    if (_ownerUserId === learner) add(nameOfRevision(startTimeStamp, given), 'made');
  }
  for (const { accountId, tipId, mood } of moodsOf(state).values()) {
    if (accountId === learner) add(`${nameOfFeeling(tipId)} mood`, mood);
  }
  for (const viewing of [...viewingsOf(state).values()].filter(isOwn)) {
    addRecord(nameOfViewing(viewing._tipsId), factsOfViewing(viewing));
  }
  for (const { type, startDate, duration } of [...activitiesOf(state).values()].filter(isOwn)) {
    add(nameOfTime(type, startDate), duration);
  }
  for (const { _id, acknowledged } of state.content.grantedBadges.filter(isOwn)) {
    // A badge that was granted but not acknowledged is no deed of the learner and is left out.
    if (acknowledged) add(`badge ${_id}`, 'seen');
  }
  for (const { cid, _creatorId, notion } of state.content.tips) {
    if (_creatorId === learner) add(nameOfTip(cid), factsOfTip(contentOf, notion));
  }
  return holdings;
}

/** A device that has not heard of another one's viewing makes one of its own. */
export const hasCopies = (thing: string): boolean => thing.startsWith('viewing ');

/** These go out without a name of their own, so that the server can't tell a repetition. */
export const mayRepeat = (thing: string): boolean => /^(revision|time) /.test(thing);

/** What a learner is writing about a lesson. */
export const nameOfBegunMessage = (device: number, lesson: string): string =>
  `begun message on ${device} about ${lesson}`;
export const isBegunMessage = (thing: string): boolean => thing.startsWith('begun message ');

/** What colleagues see of an author's tip. */
export const nameOfTip = (cid: string): string => `tip ${cid}`;

/** An author's tip as the editor shows it: what is not published never leaves the device. */
export const nameOfOwnTip = (device: number, cid: string): string => `own tip on ${device} ${cid}`;

/**
 * `compare` skips these. A published tip is named `tip …`, which does not begin with `own tip `,
 * so it is still compared.
 */
export const staysOnDevice = (thing: string): boolean =>
  thing.startsWith('own tip ') || isBegunMessage(thing);
