import { isRecord } from '@meridane/core/discussions/items';
import { getFileNameFromUrl } from '@meridane/core/offline/filePaths';
import { revisionToSynchronisze } from '@meridane/core/revisions/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import type { QueueName } from '@meridane/core/sync/queues';
import { cleanupTipForPublication, getTipsThatNeedToBeUpdated } from '@meridane/core/tips/publication';
import { factsOfTip } from '../simulation/facts';
import { nameOfRating, nameOfRevision, nameOfTime } from '../simulation/holdings';
import { shownTo } from '../simulation/shown';

/**
 * A lesson's runs bear one name: whoever looks from outside can't tell whether a run has taken the place of another one or
 * was joined with it.
 */
export const nameOfRun = ({ _lessonId }: { readonly _lessonId: string }): string =>
  `run through ${_lessonId}`;

type Made = readonly (readonly [thing: string, value: unknown])[];

const SHOWN = 'is among what the app shows';

/** What waits in each queue, by the names that the server's holdings have; or why that needs no look of its own. */
const WAITING: Readonly<Record<QueueName, ((state: RootState) => Made) | string>> = {
  runs: SHOWN,
  archivedRuns: 'bears the name of the run that has taken its place',
  battles: SHOWN,
  battleSides: SHOWN,
  tipViewings: SHOWN,
  moods: SHOWN,
  profile: SHOWN,
  discussions: ({ comment, userProfile }) =>
    Object.values(comment.discussions)
      .filter(({ _ownerId, temp }) => _ownerId === userProfile._id && !temp)
      .map(({ title }) => [`discussion ${title}`, 'opened']),
  comments: ({ comment, userProfile }) =>
    Object.values(comment.discussions)
      .flatMap(({ comments }) => comments ?? [])
      .filter(isRecord)
      .flatMap(({ _ownerId, type, body, clientCreationDate }) => {
        const name = body ?? clientCreationDate;
        // The likes that the sample has from the start bear no name.
        return _ownerId === userProfile._id && name !== undefined ? [[`${type} ${name}`, 'said']] : [];
      }),
  shares: ({ lessonsShare, userProfile }) =>
    Object.values(lessonsShare.lessonsSharedTemp).map(({ _userId, _lessonId }) => [
      `share ${userProfile._id} to ${_userId}: ${_lessonId}`,
      'sent',
    ]),
  suggestions: ({ lessonsSuggestion }) =>
    Object.values(lessonsSuggestion.lessonsSuggestionTemp).map(({ clientId }) => [
      `suggestion ${clientId}`,
      'made',
    ]),
  ratings: ({ lessonsActivity, userProfile }) =>
    Object.values(lessonsActivity.lessonsRatingTemp).map(({ _lessonId, score }) => [
      nameOfRating(userProfile._id ?? '', _lessonId),
      score,
    ]),
  revisions: (state) =>
    revisionToSynchronisze(state).map(({ startTimeStamp, answers }) => [
      nameOfRevision(
        startTimeStamp,
        answers.map(({ values }) => values),
      ),
      'made',
    ]),
  seenBadges: ({ badges }) =>
    Object.values(badges.badgesToMarkAsRead).map((badge) => [`badge ${badge}`, 'seen']),
  times: ({ userActivity }) =>
    Object.values(userActivity.userActivities)
      // Without a duration it is still being counted.
      .filter(({ toCreate, duration }) => toCreate && duration)
      .map(({ type, startDate, duration }) => [nameOfTime(type, startDate), duration]),
  // What waits to be published stands over what is. The server keeps the addresses of files without its own.
  tips: (state) =>
    [...Object.values(state.memberTips.tips), ...getTipsThatNeedToBeUpdated(state)].map((tip) => [
      `tip ${tip.cid}`,
      factsOfTip(getFileNameFromUrl, cleanupTipForPublication(tip).notion),
    ]),
};

/** What a device holds that the learner has made, by the names that the server's holdings have. */
export function madeIn(state: RootState): ReadonlyMap<string, unknown> {
  const made = new Map<string, unknown>();
  const { _id = '' } = state.userProfile;
  const { lessonsActive, lessonsActiveTemp } = state.lessonsActive;
  const shown = shownTo({
    store: { getState: () => state },
    lessons: [...new Set([...Object.keys(lessonsActive), ...Object.keys(lessonsActiveTemp)])],
    tips: Object.values(state.tips.tips).flatMap(({ _id }) => _id ?? []),
    nameOfRun,
    contentOf: getFileNameFromUrl,
    _id,
  });
  for (const { name, facts } of shown) {
    const known = Object.entries(facts).filter(([, value]) => value !== undefined);
    // Where nothing was done in a session's run, a run of another device takes its place.
    if (known.every(([fact]) => fact === 'session')) continue;
    for (const [fact, value] of known) made.set(`${name} ${fact}`, value);
  }
  for (const read of Object.values(WAITING))
    if (typeof read === 'function') for (const [thing, value] of read(state)) made.set(thing, value);
  return made;
}
