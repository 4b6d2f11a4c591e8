import { openRoute, Refusal, route } from '../route';
import { type Account, kept, type LearningState } from '../state';

type EarnedBadge = { readonly _id: string; readonly _categoryId: string; readonly lastUpdate: string };

/** Badges that learners earned with lessons, by account id. */
export const earnedBadgesOf = kept(() => new Map<string, readonly EarnedBadge[]>());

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
  route('GET', { path: '{user}/badges-rules/200/1' }, ({ state }) => state.content.badgeRules),
  route('GET', { path: '{user}/badges/custom-badges/200/1' }, ({ state, account }) => ({
    results: grantedTo(state, account),
  })),
  route('POST', { path: '{user}/badges/:id/read' }, ({ state, account, params }) => {
    const badge = grantedTo(state, account).find(({ _id }) => _id === params.id);
    if (!badge) throw new Refusal(404);
    badge.acknowledged = true;
    return badge;
  }),
];
