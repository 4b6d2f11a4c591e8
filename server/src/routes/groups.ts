/*
 * Serves the person's user groups with their scores, and the categories and avatars. Who belongs
 * to a group is written on the accounts, in `groups`, and `membersOf` works it out anew for each
 * answer, so joining a group only has to change the account. `groupsAmong` narrows the content's
 * groups to a list of ids, which is either the groups a person is in or those they manage.
 */
import type { UserGroup } from '../content/types';
import { openRoute, Refusal, route, since } from '../route';
import { type Account, changedSince, goneFrom, type LearningState } from '../state';

export const membersOf = (state: LearningState, groupId: string): readonly Account[] =>
  [...state.accounts.values()].filter(({ groups }) => groups.includes(groupId));

/**
 * `cached` comes after the spread, so the computed members replace any that the content brings
 * along.
 */
const withMembers = (state: LearningState, group: UserGroup) => ({
  ...group,
  cached: { userIds: membersOf(state, group._id).map(({ _id }) => _id) },
});

/**
 * The order is that of the content, not of `ids`, and an id without a group is passed over
 * silently.
 */
const groupsAmong = (state: LearningState, ids: readonly string[]) =>
  state.content.groups.filter(({ _id }) => ids.includes(_id)).map((group) => withMembers(state, group));

/** Whoever has points, in no order. */
function scoresOf(state: LearningState, { _id, title }: UserGroup) {
  // Each line is a pair of user id and score, the form `Object.fromEntries` needs. Members with 30
  // and 0 points give a map with one entry, the one of 30. The inner `_id` is the person's and
  // hides the group's.
  const lines = membersOf(state, _id)
    .filter(({ profile }) => profile.points > 0)
    .map(({ profile: { _id, alias, img, points } }) => [
      _id,
      { _userId: _id, userName: alias, userImg: img, score: points },
    ]);
  return { groupId: _id, groupName: title, scoreMap: Object.fromEntries(lines) };
}

export const groupRoutes = [
  route('GET', { path: '/user/user-groups/scores' }, ({ state, account }) =>
    groupsAmong(state, account.groups).map((group) => scoresOf(state, group)),
  ),
  route('GET', { path: '/user/user-groups/:id/score' }, ({ state, account, params }) => {
    // The search covers only the person's own groups, so any other group is answered 404 like one
    // that does not exist.
    const group = groupsAmong(state, account.groups).find(({ _id }) => _id === params.id);
    if (!group) throw new Refusal(404);
    return scoresOf(state, group);
  }),
  // A group that is missing from this answer is one that the person has left: `since` shortens nothing.
  route('GET', { path: '{user}/user-groups/:size/:page', query: since }, ({ state, account }) => ({
    results: groupsAmong(state, account.groups),
  })),
  // Groups that a visitor may join to have a look around.
  route('GET', { path: '{user}/user-groups/demo' }, ({ state }) => state.content.groups.slice(0, 1)),
  route('PUT', { path: '{user}/user-groups/demo' }, ({ state, account }) => {
    // The slice holds one id, or none when the content has no groups; then the account's groups
    // stay as they are.
    const demo = state.content.groups.slice(0, 1).map(({ _id }) => _id);
    // The set keeps a second visit from adding the group twice: `g2` and the demo group `g1`
    // become `g2, g1`, however often this is asked.
    account.groups = [...new Set([...account.groups, ...demo])];
    return {};
  }),
  route('GET', { path: '{user}/user-groups/:id' }, ({ state, params }) => {
    const group = state.content.groups.find(({ _id }) => _id === params.id);
    if (!group) throw new Refusal(404);
    return withMembers(state, group);
  }),
  route('GET', { path: '{user}/managed-user-groups/:size/:page' }, ({ state, account }) =>
    groupsAmong(state, account.managedGroups),
  ),
  route('GET', { path: '{user}/categories/:size/:page', query: since }, ({ state, account, query }) => {
    const { categories } = state.content;
    return changedSince(categories, query.since, goneFrom('categories', state, account, categories));
  }),
  ...['/public/avatars/:size/:page', '/public/avatars/pro/:size/:page'].map((path) =>
    openRoute('GET', { path, query: since }, ({ state, query }) =>
      changedSince(state.content.avatars, query.since),
    ),
  ),
  route('GET', { path: '{user}/avatars/members/:organisation', query: since }, ({ state, query }) =>
    changedSince(state.content.avatars, query.since),
  ),
];
