import { runsOf } from '@meridane/server/routes/activeLessons';
import { battlesOf } from '@meridane/server/routes/battles';
import { sharesOf, suggestionsOf } from '@meridane/server/routes/lessons';
import { revisionsOf } from '@meridane/server/routes/revisions';
import { moodsOf, viewingsOf } from '@meridane/server/routes/tips';
import { activitiesOf } from '@meridane/server/routes/userActivities';
import type { LearningState } from '@meridane/server/state';
import type { Holdings } from './ledger';

interface Run {
  readonly answers?: readonly { readonly _questionId: string; readonly values: readonly unknown[] }[];
  readonly achieved?: number;
}

/** What the server holds that a learner made, by the names that the ledger gives it. */
export function holdingsOf(state: LearningState, learner: string): Holdings {
  const holdings = new Map<string, string[]>();
  const add = (thing: string, value: unknown) => {
    holdings.set(thing, [...(holdings.get(thing) ?? []), JSON.stringify(value)]);
  };
  const addRun = (name: string, { answers = [], achieved }: Run) => {
    add(name, 'begun');
    for (const { _questionId, values } of answers) add(`${name} ${_questionId}`, values);
    if (achieved === 100) add(`${name} end`, 'finished');
  };
  const isOwn = ({ _userId }: { readonly _userId: string }) => _userId === learner;

  for (const run of [...runsOf(state).values()].filter(isOwn)) {
    addRun(`run ${run.clientId}`, run);
    if (run.archived) add(`run ${run.clientId} place`, 'archived');
  }
  for (const { clientId, users } of battlesOf(state).values()) {
    for (const { lessonActive } of users.filter(isOwn)) addRun(`battle ${clientId}`, lessonActive);
  }
  for (const discussion of state.content.discussions) {
    if (discussion._ownerId === learner) add(`discussion ${discussion.title}`, 'opened');
    for (const { _ownerId, type, body, clientCreationDate } of discussion.comments) {
      if (_ownerId === learner) add(`${type} ${body ?? clientCreationDate}`, 'said');
    }
  }
  for (const share of sharesOf(state)) if (share.startsWith(learner)) add(`share ${share}`, 'sent');
  for (const { clientId } of [...suggestionsOf(state).values()].filter(isOwn)) {
    add(`suggestion ${clientId}`, 'made');
  }
  for (const { _ownerUserId, startTimeStamp, answers } of revisionsOf(state)) {
    if (_ownerUserId === learner) add(`revision ${startTimeStamp} of ${answers.length}`, 'made');
  }
  for (const { accountId, tipId, mood } of moodsOf(state).values()) {
    if (accountId === learner) add(`mood ${tipId}`, mood);
  }
  for (const { clientId, completion } of [...viewingsOf(state).values()].filter(isOwn)) {
    add(`viewing ${clientId}`, completion);
  }
  for (const { startDate, duration } of [...activitiesOf(state).values()].filter(isOwn)) {
    add(`time from ${startDate}`, duration);
  }
  for (const { _id, acknowledged } of state.content.grantedBadges.filter(isOwn)) {
    if (acknowledged) add(`badge ${_id}`, 'seen');
  }
  for (const { cid, _creatorId, notion } of state.content.tips) {
    if (_creatorId === learner) add(`tip ${cid}`, notion.name);
  }
  return holdings;
}

/** These go out without a name of their own, so that the server can't tell a repetition. */
export const mayRepeat = (thing: string): boolean => /^(comment|upvote|revision|time) /.test(thing);
