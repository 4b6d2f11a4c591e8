/*
 * Starts and ends the counting of the learner's time. The store holds the activities, and one
 * without a duration is still being counted. A deed that finds none starts one and, unless it is a
 * launch, leaves it running; a later deed notes its length and suspends it.
 */
import { startTipsActivity, startUserActivity, suspendUserActivity } from '@meridane/core/activity/thunks';
import { now } from '@meridane/core/common/clock';
import { nameOfTime } from '../holdings';
import type { Deed, Learner } from '../learner';

const counted = ({ store }: Pick<Learner, 'store'>) =>
  Object.values(store.getState().userActivity.userActivities).filter(({ duration }) => !duration);

/** What is being counted ends now. */
export function noteTime(learner: Pick<Learner, 'store' | 'note'>): void {
  for (const { type, startDate } of counted(learner)) {
    // At least 1, even where start and end fall together: 5000 to 5000 gives 1, 5000 to 5400 gives
    // 400.
    learner.note(nameOfTime(type, startDate), Math.max(1, now() - Date.parse(startDate)));
  }
}

export const spendTime: Deed = (learner) => {
  const { store, chance, lessons, tips } = learner;
  if (counted(learner).length === 0) {
    const launch = startUserActivity(null, 'launch');
    const start = chance.pick([
      launch,
      startUserActivity(chance.pick(lessons), 'learn'),
      startUserActivity(null, 'memorize'),
      startTipsActivity({ tipsId: chance.pick(tips), tipsActiveCid: 'c' }),
    ]);
    store.dispatch(start);
    // A launch is over as soon as it is noted.
    if (start !== launch) return;
  }
  // Finds only what is still open, so it goes before the suspension.
  noteTime(learner);
  store.dispatch(suspendUserActivity());
};
