/*
 * Takes one group through its whole life against a test server: created, renamed, given a rank,
 * filled by a field of its users, emptied of one of them, then found again in the lists. The steps
 * depend on their order, since each uses the record or the members that an earlier one left
 * behind.
 */
import { maya, theo } from '@meridane/server/content/people';
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { plainRequest } from '../../requests/request';
import { REMOVE_USER_FROM_GROUP } from '../../state/actionTypes';
import { resolve } from '../../state/lifecycle';
import { getUsersFromGoogleGroupUrl } from './endpoints';
import * as thunks from './thunks';

/**
 * Lists are compared by title, as the ids of new groups are not known beforehand.
 */
const titlesOf = (groups: readonly { readonly title?: string }[]) => groups.map(({ title }) => title);

test('a group is created, changed, filled and emptied', async () => {
  const { types, last } = await openConsole();
  const created = await answerTo(thunks.updateGroup({ title: 'Nights' }));
  await run(thunks.updateGroupUserManagers({ title: 'Sundays' }));
  // Neither group had an id, so both updates must have turned into creations. The sets ignore that
  // each type occurs twice, and would show any update action.
  expect(new Set(types())).toEqual(new Set(['CREATE_USER_GROUP', 'CREATE_USER_GROUP_RESOLVED']));

  // The created group now has an id, so the same thunk saves it this time.
  const renamed = await answerTo(thunks.updateGroup({ ...created, title: 'Late' }));
  await run(thunks.updateGroupUserManagers({ ...renamed, rank: 9 }));
  // Reading the group afresh shows that the second save kept the title of the first and added the
  // rank.
  const group = await answerTo(thunks.fetchUserGroup(created._id));
  expect(group).toMatchObject({ title: 'Late', rank: 9 });

  const [{ _id: mayaId, fields }, { _id: theoId }] = [maya.profile, theo.profile];
  // Passes the jobs of both people, so both are put into the group and the removal below has
  // someone to remove.
  await run(thunks.updateGroupLoginsFromMappingName(group, 'job', [fields.job, theo.profile.fields.job]));
  await run(thunks.removeUserFromGroup(group, theoId));
  // The resolved action must carry the group and the user's id, as they were given to the thunk.
  expect(last(resolve(REMOVE_USER_FROM_GROUP))?.originalData).toEqual({ group, userId: theoId });

  const users = await answerTo(thunks.fetchUsersFromGroup(group));
  expect([mayaId, theoId].map((id) => users.some(({ _id }) => _id === id))).toEqual([true, false]);
  // No thunk wraps this endpoint, so the request is made directly; for this group it must list the
  // same users.
  expect(
    await answerTo((dispatch, getState) =>
      plainRequest(dispatch, getState, getUsersFromGoogleGroupUrl(group)),
    ),
  ).toEqual(users);
  expect(titlesOf(await answerTo(thunks.fetchUserGroupsByUserId(mayaId)))).toContain('Late');
  expect((await answerTo(thunks.refreshUserGroupsUsers())).results).toEqual(
    expect.arrayContaining([...users]),
  );

  await run(thunks.importGoogleGroups());
  const all = titlesOf((await answerTo(thunks.refreshUserGroups())).results);
  expect(all).toEqual(expect.arrayContaining(['Late', 'Sundays', 'Delivery drivers']));
  // The restricted list must equal the full one for this account, order included.
  expect(titlesOf(await answerTo(thunks.fetchStatsRestrictedUserGroups()))).toEqual(all);
});
