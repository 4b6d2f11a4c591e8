/*
 * Runs the profile thunks against a test server and checks what reaches it and what stays in the
 * state. Edits are plain dispatches into the console's copies; `sendUpdateGlobalProfile` then
 * sends both copies, after fetching one that has not come yet. The cases cover edits made before
 * and after the fetch, refused fetches and refused saves. `server.disturb` changes the answer to
 * one named request, and `server.received` shows what was sent.
 */
import { maya } from '@meridane/server/content/people';
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run, runAll } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import * as edits from './edits';
import * as thunks from './thunks';

/**
 * With both profiles already in the state, a later save has nothing to fetch first.
 */
async function openProfiles() {
  const opened = await openConsole();
  await Promise.all([run(thunks.fetchMemberProfile()), run(thunks.fetchAuthorProfile())]);
  return opened;
}

test('edits stay in the console until both profiles are saved', async () => {
  const { dispatch, state, member, requests } = await openProfiles();
  const { userProfile } = state();
  const img = [{ type: 'mobile', url: 'me.png' }] as const;
  const steps = [
    edits.updateFirstName('Ivan'),
    edits.updateLocale('fr'),
    edits.updateImage(img),
    edits.updateBio('New'),
    edits.updateSkills('Roses'),
    edits.updateWebsite('https://a.example'),
  ];
  for (const step of steps) dispatch(step);
  // Two requests are the fetches of `openProfiles`, so the six edits have added none.
  expect(requests()).toHaveLength(2);
  // `toBe` compares identity: the edits must not even replace the object in `userProfile`.
  expect(state().userProfile).toBe(userProfile);

  expect(await runAll(thunks.sendUpdateGlobalProfile())).toHaveLength(2);
  expect(member.profile).toEqual({ firstname: 'Ivan', lastname: 'Kessler', locale: 'fr', img });
  expect(member.author).toMatchObject({
    alias: 'Ivo Kessler',
    bio: 'New',
    expertise: 'Roses',
    links: [{ type: 'website', url: 'https://a.example' }],
  });
});

test.each([
  ['saved', async () => {}],
  ['fetched', () => run(thunks.fetchAuthorProfile())],
])('a profile that is edited before it has come keeps the rest when it is %s', async (_, meanwhile) => {
  const { dispatch, member } = await openConsole();
  // The clone keeps the values from before the save, whatever the save does to `member`.
  const { profile, author } = structuredClone(member);
  dispatch(edits.updateBio('New'));
  await meanwhile();
  await run(thunks.sendUpdateGlobalProfile());
  expect(member.profile).toMatchObject(profile);
  expect(member.author).toEqual({ ...author, bio: 'New' });
});

test('a profile that cannot be fetched is not saved; where there is none it is made', async () => {
  const { dispatch, server } = await openConsole();
  const ask = 'GET /member/authors/byuser/me';
  dispatch(edits.updateBio('New'));
  server.disturb(ask, { kind: 'refuse', status: 500 }, 1);
  await expect(run(thunks.sendUpdateGlobalProfile())).rejects.toMatchObject({ status: 500 });
  // The failed fetch ends the stream before its saving half begins, so a record holding just the
  // bio cannot replace the whole profile.
  expect(server.received('PUT /member/authors/byuser/me')).toEqual([]);
  server.disturb(ask, { kind: 'refuse', status: 404 });
  await run(thunks.sendUpdateGlobalProfile());
  // Status 404 counts as having no profile, so the edits alone are sent.
  expect(server.received('PUT /member/authors/byuser/me')).toMatchObject([{ body: { bio: 'New' } }]);
});

test('only the first link to a website changes', async () => {
  const { dispatch, state } = await openConsole();
  const links = [
    { type: 'blog', url: '1' },
    { type: 'website', url: '2' },
    { type: 'website', url: '3' },
  ];
  dispatch(edits.updateAuthorProfileLocal({ links }));
  dispatch(edits.updateWebsite('new'));
  expect(edits.authorProfileOf(state()).links?.map(({ url }) => url)).toEqual(['1', 'new', '3']);
});

test('when one save is refused the edit stays, and the other save still comes to its end', async () => {
  const { dispatch, state, server, types } = await openProfiles();
  let answer = () => {};
  server.disturb('PUT /member/authors/byuser/me', {
    kind: 'delay',
    until: new Promise<void>((go) => {
      // Keeps the resolver outside the promise, so that the test decides when the author's save is
      // answered.
      answer = go;
    }),
  });
  server.disturb('PUT /member/users/me', { kind: 'refuse', status: 500 });
  dispatch(edits.updateLastName('K.'));

  await expect(run(thunks.sendUpdateGlobalProfile())).rejects.toMatchObject({ status: 500 });
  // The answer comes after the stream has already failed, which shows that the author's save
  // outlives its subscriber.
  answer();
  await expect
    .poll(() => types().filter((type) => type.startsWith('SYNC_')))
    .toEqual([
      'SYNC_UPDATE_USER_PROFILE',
      'SYNC_UPDATE_AUTHOR_PROFILE',
      'SYNC_UPDATE_USER_PROFILE_REJECTED',
      'SYNC_UPDATE_AUTHOR_PROFILE_RESOLVED',
    ]);
  expect(edits.profileOf(state()).lastname).toBe('K.');
  // Sharing the save must not send it a second time.
  expect(server.received('PUT /member/users/me')).toHaveLength(1);
});

test('a user’s data is exported, and a user is marked for a merge', async () => {
  const { member } = await openConsole();
  const { _id, email } = maya.profile;
  // Latin-1 maps each byte to one character, so the binary bytes in the header can be matched; the
  // email is then sought in the default UTF-8 reading.
  const document = Buffer.from(await answerTo(thunks.exportRgpdData(_id)));
  expect(document.toString('latin1')).toMatch(/^%PDF-1.4\n%âãÏÓ\n/);
  expect(document.toString()).toContain(email);
  await run(thunks.updateUserMergeNeeded(_id));
  expect([...member.usersToMerge]).toEqual([_id]);
});
