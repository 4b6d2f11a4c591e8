import { fetchBattles } from '@meridane/core/battles/thunks';
import { fetchDiscussionsForLesson, fetchUserDiscussions } from '@meridane/core/discussions/thunks';
import { fetchLessonsActive } from '@meridane/core/progress/thunks';
import type { Thunk } from '@meridane/core/state/store';
import { fetchEditTips } from '@meridane/core/tips/memberThunks';
import { fetchActiveTips, fetchUserTipsMetrics } from '@meridane/core/tips/thunks';
import { fetchCustomBadges } from '@meridane/core/users/badgeThunks';
import { fetchUser } from '@meridane/core/users/thunks';
import type { Observable } from 'rxjs';
import type { Chance } from './chance';
import { author } from './deeds/authoring';
import { beChallenged } from './deeds/colleague';
import { memorize } from './deeds/memorize';
import { attend, fight, learn } from './deeds/runs';
import { discuss, rate, readBadge, recommend, rename, suggest } from './deeds/social';
import { spendTime } from './deeds/time';
import { feel, watchTip } from './deeds/tips';
import type { Deed, Learner } from './learner';

type Fetch = (learner: Learner) => Thunk<Observable<unknown>>;

/** What the app asks for where the learner's own things are shown. */
const FETCHES: readonly Fetch[] = [
  ({ store }) => fetchLessonsActive(store.getState().lessonsActive.since),
  ({ chance, lessons }) => fetchDiscussionsForLesson(chance.pick(lessons)),
  fetchBattles,
  fetchUserDiscussions,
  fetchEditTips,
  fetchActiveTips,
  fetchUserTipsMetrics,
  fetchCustomBadges,
  fetchUser,
];

const look: Deed = (learner) => {
  const fetch = learner.chance.pick(FETCHES);
  learner.store.dispatch(fetch(learner)).subscribe({ error: () => undefined });
};

const DEEDS: readonly Deed[] = [
  learn,
  attend,
  fight,
  beChallenged,
  discuss,
  recommend,
  rate,
  suggest,
  memorize,
  watchTip,
  feel,
  readBadge,
  rename,
  spendTime,
  author,
];

/** What one learner does, again and again: a few things often show more than all things once. */
export function chooseHabits(chance: Chance): readonly Deed[] {
  const favourites = Array.from({ length: 3 }, () => chance.pick(DEEDS));
  return [...favourites, ...favourites, chance.pick(DEEDS), look];
}
