import { remove, writeText } from '@meridane/platform/files';
import { finishMerge } from '@meridane/server/routes/merge';
import type { LearningServer } from '@meridane/server/server';
import { uploadsOf } from '@meridane/server/uploads';
import { holdBack } from '@meridane/tests/login';
import { type OpenedStore, openStore, run, runAll } from '@meridane/tests/openStore';
import { lastValueFrom, type Observable } from 'rxjs';
import { beforeEach, expect, test } from 'vitest';
import { fetchUserCategories } from '../categories/thunks';
import { fetchAllDesigns, fetchConfig } from '../design/thunks';
import * as groups from '../groups/thunks';
import { getFilePathWithoutPrefix } from '../offline/filePaths';
import { logoutKeepingWork } from '../session/actionsLogout';
import { CHANGE_OWNER_MEMBER_ID } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { syncTempData } from '../sync/synchronisation';
import * as avatars from './avatarThunks';
import * as badges from './badgeThunks';
import { placeOnDevice } from './profilePicture';
import * as users from './thunks';

let server: LearningServer;
let store: OpenedStore['store'];
let logIn: OpenedStore['logIn'];

const me = () => store.getState().userProfile;

beforeEach(async () => {
  ({ server, store, logIn } = await openStore({ as: 'learner', config: { _ownerMemberId: '' } }));
});

const BADGE = '5f3c1a20d4b8e2a7c9190066';

test.each<[string, () => Thunk<Observable<unknown>>]>([
  ['GET /users/me/config', fetchConfig],
  ['GET /users/me/config', fetchAllDesigns],
  ['GET /member/users/me', users.fetchUser],
  ['POST /user/profile/secureAccountMail', users.sendSecureAccountEmail],
  ['POST /cgus/accept', () => users.acceptCgus(3)],
  ['POST /users/last-avatar', () => users.updateUserLastAvatar(300)],
  ['GET /member/badges/200/1', badges.fetchUserBadges],
  ['GET /user/badges-rules/200/1', badges.fetchBadgesRules],
  ['GET /user/badges/custom-badges/200/1', badges.fetchCustomBadges],
  [`POST /user/badges/${BADGE}/read`, () => badges.sendMarkBadgeAsRead(BADGE)],
  ['GET /user/user-groups/300/1', groups.fetchUserGroups],
  ['GET /user/managed-user-groups/300/1', groups.fetchManagedUserGroups],
  ['GET /user/user-groups/demo', groups.fetchDemoGroups],
  ['PUT /user/user-groups/demo', groups.addUserToDemoGroup],
  ['GET /public/avatars/200/1', avatars.fetchAvatars],
  ['GET /public/avatars/pro/200/1', avatars.fetchProAvatars],
  ['GET /user/avatars/members/orlanta', () => avatars.fetchCustomAvatars('orlanta', '2030-01-01')],
  ['GET /user/categories/200/1', fetchUserCategories],
])('%s is what the server expects', async (request, thunk) => {
  await run(thunk());
  const { method, path, status } = server.requests.at(-1) ?? {};
  expect({ request: `${method} ${path}`, status }).toEqual({ request, status: 200 });
  expect(server.complaints()).toEqual([]);
});

test('the avatars are those of the organisation under which the user works', async () => {
  store.dispatch({ type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'orlanta' });
  await run(avatars.fetchProAvatars());
  expect(server.requests.at(-1)?.path).toBe('/user/avatars/members/orlanta');
});

test('a changed profile shows at once, and outlives a failing server and what it still holds', async () => {
  const { notificationsSettings: _, ...unswitched } = me();
  server.disturb('PUT /user/profile', { kind: 'refuse', status: 500 }, 1);
  store.dispatch(users.toggleEmailNotif(unswitched));
  store.dispatch(users.changeProfile({ alias: 'Maya L.', email: me().email }));
  const changed = { alias: 'Maya L.', notificationsSettings: { emails: { disabled: true } } };
  expect(me()).toMatchObject({ ...changed, unsent: changed });
  expect(me().unsent).not.toHaveProperty('email');
  await run(syncTempData());
  await run(users.fetchUser());
  expect(me()).toMatchObject(changed);

  await run(syncTempData());
  expect(server.received('PUT /user/profile').map(({ status }) => status)).toEqual([500, 200]);
  expect(server.received('PUT /user/profile').at(-1)?.body).toMatchObject(changed);
  await run(users.fetchUser());
  expect(me()).toMatchObject({ ...changed, unsent: {} });

  store.dispatch(users.toggleEmailNotif(me()));
  await run(syncTempData());
  await run(users.fetchUser());
  expect(me().notificationsSettings?.emails?.disabled).toBe(false);
});

test('a change of one thing leaves the others as they were changed elsewhere', async () => {
  const [account] = server.state.accounts.values();
  if (!account) throw new Error('The sample has no people');
  const { profile } = account;
  account.profile = {
    ...profile,
    alias: 'Maya Z.',
    fields: { ...profile.fields, shop: 'North' },
    notificationsSettings: { emails: { disabled: true }, notifications: { disabled: false } },
  };

  store.dispatch(users.changeProfile({ fields: { ...me().fields, thumbnail_url: 'face' } }));
  store.dispatch(users.toggleNativeNotif(me()));
  await run(syncTempData());
  const expected = {
    alias: 'Maya Z.',
    fields: { shop: 'North', thumbnail_url: 'face' },
    notificationsSettings: { emails: { disabled: true }, notifications: { disabled: true } },
  };
  expect(account.profile).toMatchObject(expected);
  expect(me()).toMatchObject({ ...expected, unsent: {} });
});

test('a change of the profile waits for the profile as the server has it', async () => {
  server.disturb('GET /member/users/me', { kind: 'refuse', status: 500 }, 1);
  store.dispatch(users.changeProfile({ alias: 'Maya L.' }));
  await run(syncTempData());
  expect(server.received('PUT /user/profile')).toEqual([]);
  await run(syncTempData());
  expect(server.received('PUT /user/profile')).toHaveLength(1);
});

test('a chosen picture waits for its store without holding up the rest, and is given up once its file is gone', async () => {
  const picture = placeOnDevice('me.jpg');
  const path = getFilePathWithoutPrefix(picture);
  await writeText(path, 'me');
  const choose = () => store.dispatch(users.changeProfile({ fields: { thumbnail_url: picture } }));
  const saved = () => server.received('PUT /user/profile').at(-1)?.body;
  const stored = { fields: { thumbnail_url: expect.stringContaining('/uploads/') } };
  server.disturb('PUT /uploads/*', { kind: 'refuse', status: 503 }, 1);
  choose();
  store.dispatch(users.changeProfile({ alias: 'Maya L.' }));
  await run(syncTempData());
  expect(saved()).toMatchObject({ alias: 'Maya L.', fields: { thumbnail_url: '' } });
  expect(me().unsent).toEqual({ fields: { thumbnail_url: picture } });
  await run(syncTempData());
  expect(saved()).toMatchObject(stored);
  expect(me()).toMatchObject({ ...stored, unsent: {} });

  choose();
  await remove(path);
  await run(syncTempData());
  expect(me()).toMatchObject({ ...stored, unsent: {} });
});

test('a picture on its way when somebody else comes touches nothing of their profile', async () => {
  const picture = placeOnDevice('later.jpg');
  await writeText(getFilePathWithoutPrefix(picture), 'me');
  store.dispatch(users.changeProfile({ fields: { thumbnail_url: picture } }));
  const arrive = holdBack(server, 'PUT /uploads/*');
  const syncing = run(syncTempData());
  await expect.poll(() => server.received('PUT /uploads/*')).toHaveLength(1);

  store.dispatch(logoutKeepingWork());
  await logIn('second learner');
  store.dispatch(users.changeProfile({ alias: 'Théo M.' }));
  arrive();
  await syncing;
  expect(server.received('PUT /user/profile')).toEqual([]);
  expect(me().unsent).toEqual({ alias: 'Théo M.' });
});

test('a picture goes to its signed address without the token', async () => {
  const [{ body }] = await runAll(users.getUploadPicUrl());
  await run(users.uploadProfilePicture(new Blob(['picture'], { type: 'image/png' }), body));
  const [upload] = uploadsOf(server.state).values();
  expect([upload?.type, upload?.content.toString()]).toEqual(['image/png', 'picture']);
  const refused = run(users.uploadProfilePicture(new Blob(['x']), { signedRequest: body.url }));
  await expect(refused).rejects.toMatchObject({ status: 403 });
});

test('two accounts of one person become one', async () => {
  const [maya, theo] = server.state.accounts.values();
  if (!maya || !theo) throw new Error('The sample has no people');
  const duplicate = { _id: theo._id, email: maya.profile.email };
  maya.profile = { ...maya.profile, duplicates: [duplicate] };

  await run(users.initMergeProcess({ mergeIntoUserId: theo._id }));
  await run(users.fetchUser());
  const [merge] = me().accountsMerge ?? [];
  const token = { tokenId: merge?._tokenId ?? '' };
  await run(users.sendMergeAccountEmail());
  expect((await run(users.fetchTokenCustomStatus(token)))?.body.status).toBe('pending');
  finishMerge(server.state, token.tokenId);
  expect((await run(users.fetchTokenCustomStatus(token)))?.body.status).toBe('success');

  const sending = store.dispatch(
    users.updateMergeAccountSeenData({ seen: true, ownerMemberId: merge?._ownerId ?? '' }),
  );
  expect(me().accountsMerge?.[0]?.seen).toBe(true);
  await lastValueFrom(sending);
  await run(users.fetchUser());
  expect(me()).toMatchObject({ accountsMerge: [{ status: 'completed', seen: true }], duplicates: [] });
});
