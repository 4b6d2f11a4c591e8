import { isRecord } from '@meridane/core/discussions/items';
import { getFileNameFromUrl } from '@meridane/core/offline/filePaths';
import type { RootState } from '@meridane/core/state/rootState';
import { cleanupTipForPublication, getTipsThatNeedToBeUpdated } from '@meridane/core/tips/publication';
import { factsOfTip } from '../simulation/facts';
import { nameOfRating, nameOfTime } from '../simulation/holdings';
import { shownTo } from '../simulation/shown';

/**
 * A lesson's runs bear one name: whoever looks from outside can't tell whether a run has taken the place of another one or
 * was joined with it.
 */
export const nameOfRun = ({ _lessonId }: { readonly _lessonId: string }): string =>
  `run through ${_lessonId}`;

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
  for (const { _ownerId, title, temp, comments } of Object.values(state.comment.discussions)) {
    if (_ownerId === _id && !temp) made.set(`discussion ${title}`, 'opened');
    for (const { type, body, clientCreationDate, ...comment } of (comments ?? []).filter(isRecord)) {
      const name = body ?? clientCreationDate;
      // The likes that the sample has from the start bear no name.
      if (comment._ownerId === _id && name !== undefined) made.set(`${type} ${name}`, 'said');
    }
  }
  for (const { _userId, _lessonId } of Object.values(state.lessonsShare.lessonsSharedTemp))
    made.set(`share ${_id} to ${_userId}: ${_lessonId}`, 'sent');
  for (const { clientId } of Object.values(state.lessonsSuggestion.lessonsSuggestionTemp))
    made.set(`suggestion ${clientId}`, 'made');
  for (const { _lessonId, score } of Object.values(state.lessonsActivity.lessonsRatingTemp))
    made.set(nameOfRating(_id, _lessonId), score);
  for (const badge of Object.values(state.badges.badgesToMarkAsRead)) made.set(`badge ${badge}`, 'seen');
  for (const { type, startDate, duration, toCreate } of Object.values(state.userActivity.userActivities)) {
    // Without a duration it is still being counted.
    if (toCreate && duration) made.set(nameOfTime(type, startDate), duration);
  }
  // What waits to be published stands over what is. The server keeps the addresses of files without its own.
  for (const tip of [...Object.values(state.memberTips.tips), ...getTipsThatNeedToBeUpdated(state)])
    made.set(`tip ${tip.cid}`, factsOfTip(getFileNameFromUrl, cleanupTipForPublication(tip).notion));
  return made;
}
