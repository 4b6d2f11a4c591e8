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
type EarnedBadges = Map<string, readonly EarnedBadge[]>;

function earn(
  badges: EarnedBadges,
  { lessons }: Content,
  { _userId, _lessonId, stats, lastDate }: Run,
): void {
  const own = badges.get(_userId) ?? [];
  if (!stats?.success || own.some((badge) => badge._lessonId === _lessonId)) return;
  const _categoryId = lessons.find(({ _id }) => _id === _lessonId)?.category;
  if (!_categoryId) return;
  badges.set(_userId, [...own, { _id: newId(), _categoryId, _lessonId, lastUpdate: lastDate }]);
}

/** Badges that learners earned with lessons, by account id. */
export const earnedBadgesOf = kept((content) => {
  const badges: EarnedBadges = new Map();
  for (const { _userId, ...former } of content.formerBadges)
    badges.set(_userId, [...(badges.get(_userId) ?? []), former]);
  for (const run of content.runs) earn(badges, content, run);
  return badges;
});

/** A run that is finished and passed earns the badge of the lesson's category, once for each lesson. */
export const grantBadge = (state: LearningState, run: Run): void =>
  earn(earnedBadgesOf(state), state.content, run);

const grantedTo = (state: LearningState, account: Account) =>
  state.content.grantedBadges.filter(({ _userId }) => _userId === account._id);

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
    const badge = grantedTo(state, account).find(({ _id }) => _id === params.id);
    if (!badge) throw new Refusal(404);
    badge.acknowledged = true;
    return badge;
  }),
];
