/*
 * Follows one authorisation through granting, changing and withdrawing against the test server.
 * After each step the group's list is fetched again, so the checks see what the server holds and
 * not only what an action claimed.
 */
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import {
  ADD_MEMBER_DEPUTY_AUTHORISATION,
  FETCH_MEMBER_AUTHORISATIONS_FOR_GROUP,
  REMOVE_MEMBER_DEPUTY_AUTHORISATION,
} from '../../state/actionTypes';
import { resolve } from '../../state/lifecycle';
import { type AuthorisationProfile, contentCreator, deputy } from '../rights/profiles';
import type { RightsArguments } from './endpoints';
import {
  createAuthorisation,
  fetchMemberOwnedAuthorisations,
  removeAuthorisation,
  updateAuthorisation,
} from './thunks';

/**
 * The order must be that of `RightsArguments`, because the thunks take these by position.
 */
const rightsOf = (profile: AuthorisationProfile): RightsArguments => [
  profile.diffusionRights,
  profile.editionRights,
  profile.animationRights,
  profile.statisticsRights,
];

test('an authorisation is granted under a group, changed and withdrawn', async () => {
  const { server, member, last } = await openConsole();
  const [, group] = member.creatorGroups;
  const [email, parentGroup] = ['ann@orlanta.example', group._id];
  // A function, so that each call sends a new request.
  const ofGroup = () => answerTo(fetchMemberOwnedAuthorisations(group));

  const { auth } = await answerTo(
    createAuthorisation(email, 'sso', 'deputy', parentGroup, ...rightsOf(deputy), true),
  );
  const authId = auth?._id ?? '';
  // Granted under no group, so the list of `group` below still has one entry.
  await run(createAuthorisation('bo@orlanta.example', 'sso', 'deputy', null, ...rightsOf(deputy), false));
  // `Object` turns a missing query into an empty object, on which `in` does not throw.
  expect(
    server.received('POST /member/authorisations').map(({ query }) => 'sendEmail' in Object(query)),
  ).toEqual([true, false]);
  // The latest grant is the second one, hence the null.
  expect(last(resolve(ADD_MEMBER_DEPUTY_AUTHORISATION))?.originalData).toEqual({ parentGroup: null });
  expect(await ofGroup()).toMatchObject([
    { user: { email }, auth: { type: 'deputy', connectionMode: 'sso', ...deputy } },
  ]);
  // `toBe` requires the very record that was passed in, not a copy.
  expect(last(resolve(FETCH_MEMBER_AUTHORISATIONS_FOR_GROUP))?.originalData).toBe(group);

  await run(updateAuthorisation(email, authId, 'contentCreator', parentGroup, ...rightsOf(contentCreator)));
  expect(await ofGroup()).toMatchObject([
    { auth: { _id: authId, type: 'contentCreator', ...contentCreator } },
  ]);

  await run(removeAuthorisation(authId, parentGroup));
  expect(last(resolve(REMOVE_MEMBER_DEPUTY_AUTHORISATION))?.originalData).toEqual({ parentGroup, authId });
  expect(await ofGroup()).toEqual([]);
});
