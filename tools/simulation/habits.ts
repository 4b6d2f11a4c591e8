import { fetchBattles } from '@meridane/core/battles/thunks';
import { fetchConfig } from '@meridane/core/design/thunks';
import { fetchDiscussionsForLesson, fetchUserDiscussions } from '@meridane/core/discussions/thunks';
import { fetchAllPrivateLessonsSinceLastUpdate } from '@meridane/core/lessons/thunks';
import { fetchLessonsActive } from '@meridane/core/progress/thunks';
import { STORE_FINISHED_RUNS } from '@meridane/core/state/actionTypes';
import type { Thunk } from '@meridane/core/state/store';
import type { QueueName } from '@meridane/core/sync/queues';
import { fetchEditTips } from '@meridane/core/tips/memberThunks';
import { fetchActiveTips, fetchUserTipsMetrics } from '@meridane/core/tips/thunks';
import { fetchCustomBadges } from '@meridane/core/users/badgeThunks';
import { fetchUser } from '@meridane/core/users/thunks';
import type { Observable } from 'rxjs';
import type { Chance } from './chance';
import { author } from './deeds/authoring';
import { beChallenged } from './deeds/colleague';
import { memorize } from './deeds/memorize';
import { changeOwnProfile } from './deeds/profile';
import { attend, fight, learn, openPackage } from './deeds/runs';
import { beginMessage, discuss, rate, readBadge, recommend, suggest } from './deeds/social';
import { spendTime } from './deeds/time';
import { feel, watchTip } from './deeds/tips';
import type { Deed, Learner } from './learner';

type Fetch = (learner: Learner) => Thunk<Observable<unknown>>;

/** What both devices show of what the learner does. */
const OWN: readonly Fetch[] = [
  ({ store }) => fetchLessonsActive(store.getState().lessonsActive.since),
  fetchBattles,
  fetchActiveTips,
  fetchUserTipsMetrics,
  fetchUser,
  fetchConfig,
  fetchAllPrivateLessonsSinceLastUpdate,
];

/** What the app asks for where the learner's own things are shown. */
const FETCHES: readonly Fetch[] = [
  ...OWN,
  ({ chance, lessons }) => fetchDiscussionsForLesson(chance.pick(lessons)),
  fetchUserDiscussions,
  fetchEditTips,
  fetchCustomBadges,
];

const ask = (learner: Learner, fetch: Fetch): void => {
  learner.store.dispatch(fetch(learner)).subscribe({ error: () => undefined });
};

/** The learner comes back to the app. */
export const catchUp: Deed = (learner) => {
  for (const fetch of OWN) ask(learner, fetch);
  learner.store.dispatch({ type: STORE_FINISHED_RUNS });
};

const look: Deed = (learner) => ask(learner, learner.chance.pick(FETCHES));

const DEEDS = {
  learn,
  openPackage,
  attend,
  fight,
  beChallenged,
  discuss,
  beginMessage,
  recommend,
  rate,
  suggest,
  memorize,
  watchTip,
  feel,
  readBadge,
  changeOwnProfile,
  spendTime,
  author,
} satisfies Readonly<Record<string, Deed>>;

type Habit = keyof typeof DEEDS;

/** By which deed learners put something into each queue. */
export const FILLED_BY: Readonly<Record<QueueName, Habit>> = {
  runs: 'learn',
  tips: 'author',
  archivedRuns: 'learn',
  battles: 'fight',
  tipViewings: 'watchTip',
  battleSides: 'fight',
  times: 'spendTime',
  discussions: 'discuss',
  comments: 'discuss',
  moods: 'feel',
  ratings: 'rate',
  shares: 'recommend',
  suggestions: 'suggest',
  revisions: 'memorize',
  seenBadges: 'readBadge',
  profile: 'changeOwnProfile',
};

const isHabit = (name: string): name is Habit => Object.hasOwn(DEEDS, name);

/** The deeds of these names, with commas between them. */
function deedsOf(names: string): readonly Deed[] {
  return names.split(',').map((name) => {
    if (!isHabit(name)) throw new Error(`There is no habit ${name}, only ${Object.keys(DEEDS).join(', ')}`);
    return DEEDS[name];
  });
}

/**
 * What one learner does, again and again: a few things often show more than all things once. The names of deeds stand
 * for a learner who does nothing else.
 */
export function chooseHabits(chance: Chance, only?: string): readonly Deed[] {
  if (only) return [...deedsOf(only), look];
  const deeds = Object.values(DEEDS);
  const favourites = Array.from({ length: 3 }, () => chance.pick(deeds));
  return [...favourites, ...favourites, chance.pick(deeds), look];
}
