/*
 * Keeps two kinds of badges: those earned with a lesson, in a map by account id, and those granted
 * for finishing a number of lessons, in the content's list. `grantBadges` adds to both after a run
 * has been scored and stored. The routes list a learner's badges and the rules, show an earned
 * badge to anybody who has its id, and mark a granted one as read.
 */
import type { Run } from '../content/runTypes';
import type { Content } from '../content/types';
import { openRoute, Refusal, route } from '../route';
import { type Account, kept, type LearningState, newId } from '../state';

type EarnedBadge = {
  readonly _id: string;
  readonly _categoryId: string;
  readonly _lessonId?: string;
  readonly lastUpdate: string;
};
/**
 * The lists are read-only, so a new badge replaces the learner's list with a longer one.
 */
type EarnedBadges = Map<string, readonly EarnedBadge[]>;

function earn(
  badges: EarnedBadges,
  { lessons }: Content,
  { _userId, _lessonId, stats, lastDate }: Run,
): void {
  const own = badges.get(_userId) ?? [];
  // A second passed run through the same lesson ends here, which keeps it to one badge for each
  // lesson.
  if (!stats?.success || own.some((badge) => badge._lessonId === _lessonId)) return;
  const _categoryId = lessons.find(({ _id }) => _id === _lessonId)?.category;
  // A lesson that is unknown or has no category earns nothing.
  if (!_categoryId) return;
  badges.set(_userId, [...own, { _id: newId(), _categoryId, _lessonId, lastUpdate: lastDate }]);
}

/** Badges that learners earned with lessons, by account id. */
export const earnedBadgesOf = kept((content) => {
  // Former badges go in before the runs are gone through, so a lesson that one of them names isn't
  // rewarded again.
  const badges: EarnedBadges = new Map();
  for (const { _userId, ...former } of content.formerBadges)
    badges.set(_userId, [...(badges.get(_userId) ?? []), former]);
  for (const run of content.runs) earn(badges, content, run);
  return badges;
});

/**
 * Filtering hands out the stored objects themselves, which is why marking one as read lasts.
 */
const grantedTo = (state: LearningState, { _id }: Pick<Account, '_id'>) =>
  state.content.grantedBadges.filter(({ _userId }) => _userId === _id);

/**
 * A missing `achieved` becomes NaN, which is not 100.
 */
const isFinished = ({ achieved }: Run) => Number(achieved) === 100;
const isPassed = ({ stats }: Run) => !!stats?.success;

/** What the firm can promise for finishing lessons: how many it takes, and which runs count. */
const PROMISES = [
  { ruleType: 'lessonFinishedCount', lessons: 1, counts: isFinished },
  { ruleType: 'lessonFinishedCount5', lessons: 5, counts: isPassed },
];

/**
 * A run that is finished and passed earns the badge of the lesson's category, once for each lesson; with the learner's
 * other runs it may earn what the firm promises, too.
 */
export function grantBadges(state: LearningState, run: Run, runs: readonly Run[]): void {
  const { badgeRules, grantedBadges } = state.content;
  earn(earnedBadgesOf(state), state.content, run);
  // Read once before the loop; that suffices because no two promises share a rule type.
  const known = grantedTo(state, { _id: run._userId });
  for (const { ruleType, lessons, counts } of PROMISES) {
    const isPromised = badgeRules.some((rule) => rule.ruleType === ruleType);
    // The set counts lessons, not runs: five passed runs through one lesson make 1, too few for
    // the promise that takes 5. The caller stores the run first, so `runs` already includes it.
    const done = new Set(runs.filter(counts).map(({ _lessonId }) => _lessonId));
    if (!isPromised || done.size < lessons || known.some((badge) => badge.ruleType === ruleType)) continue;
    const creationDate = run.lastDate;
    grantedBadges.push({ _id: newId(), _userId: run._userId, ruleType, creationDate, acknowledged: false });
  }
}

export const badgeRoutes = [
  route('GET', { path: '{member}/badges/:size/:page' }, ({ state, account }) => ({
    results: earnedBadgesOf(state).get(account._id) ?? [],
  })),
  openRoute('GET', { path: '/public/member/badges/:id' }, ({ state, params }) => {
    const earned = [...earnedBadgesOf(state).values()].flat();
    const badge = earned.find(({ _id }) => _id === params.id);
    if (!badge) throw new Refusal(404);
    return badge;
  }),
  route('GET', { path: '{user}/badges-rules/:size/:page' }, ({ state }) => state.content.badgeRules),
  route('GET', { path: '{user}/badges/custom-badges/:size/:page' }, ({ state, account }) => ({
    results: grantedTo(state, account),
  })),
  route('POST', { path: '{user}/badges/:id/read' }, ({ state, account, params }) => {
    // Only the learner's own badges are searched, so the id of somebody else's gives 404.
    const badge = grantedTo(state, account).find(({ _id }) => _id === params.id);
    if (!badge) throw new Refusal(404);
    badge.acknowledged = true;
    return badge;
  }),
];
