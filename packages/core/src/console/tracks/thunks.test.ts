/*
 * Plays the life of tracks through the store: ordinary ones, the catalogs and the introduction,
 * and lastly a refused request. After changes the tests fetch the list again before they look at
 * the state, so they check what the server kept. The steps within a test build on each other and
 * cannot be reordered.
 */
import { maya } from '@meridane/server/content/people';
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run, runAll } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { valuesOf } from '../../common/collection';
import { plainRequest, type RequestFactory } from '../../requests/request';
import { FETCH_MEMBER_TRACKS_BY_USER, REMOVE_TRACK } from '../../state/actionTypes';
import { resolve } from '../../state/lifecycle';
import { fetchMemberProfile } from '../profile/thunks';
import { memberUserId } from '../rights/account';
import { addLessonToCatalog, removeLessonFromCatalog } from './endpoints';
import { getOwnedAndParentTracks, isIntroductionTrackActive, visibleTracks } from './selectors';
import * as thunks from './thunks';
import { getCatalogTrack, ownedTracks } from './tracks';

test('tracks are created, changed and removed, also one that began on the device', async () => {
  const { state, requests, last } = await openConsole();
  const [local] = await runAll(thunks.createLocalTrack());
  // The local track exists in the store alone so far; no request has gone out.
  expect(requests()).toEqual([]);

  // `updateTrack` takes the owner of a new track from the state, and `ownedTracks` below compares
  // with the same id, so the profile is fetched first.
  await run(fetchMemberProfile());
  const created = await answerTo(thunks.updateTrack({ title: 'Ladders' }));
  // Opening the track to Maya's groups is what lets it appear among her tracks further down.
  await run(thunks.updateTrack({ ...created, title: 'Steps', _userGroupIds: maya.groups }));
  // The local track already has an id, so this first save puts it under that id instead of
  // creating another.
  await run(thunks.updateTrack({ ...local, title: 'Paint' }));
  await run(thunks.fetchMemberTracks());
  expect(ownedTracks(memberUserId(state()), visibleTracks(state()))).toMatchObject({
    [created._id]: { title: 'Steps' },
    [local._id]: { title: 'Paint' },
  });

  const { _id } = maya.profile;
  expect((await answerTo(thunks.fetchUserTracks(_id))).map(({ title }) => title)).toContain('Steps');
  expect(last(resolve(FETCH_MEMBER_TRACKS_BY_USER))?.originalData).toEqual({ _id });

  await run(thunks.removeTrack(created));
  // The action carries the object passed in, still titled 'Ladders', although the stored track is
  // called 'Steps' by now.
  expect(last(resolve(REMOVE_TRACK))?.originalData).toBe(created);
  await run(thunks.fetchMemberTracks());
  expect(visibleTracks(state())).not.toHaveProperty(created._id);
});

test('catalogs and the introduction come and go, and so does a lesson in a catalog', async () => {
  const { state, member } = await openConsole();
  const [group] = member.creatorGroups;
  // Fetches the tracks, then tells whether there is a catalog without a group, a catalog of
  // `group`, and an introduction, in this order.
  const roles = async () => {
    await run(thunks.fetchMemberTracks());
    const tracks = valuesOf(getOwnedAndParentTracks(state()));
    return [!!getCatalogTrack(tracks), !!getCatalogTrack(tracks, group), isIntroductionTrackActive(state())];
  };
  expect(await roles()).toEqual([true, false, false]);

  // Removes the catalog without a group; the one made next belongs to `group`, so the first two
  // answers swap.
  await run(thunks.removeCatalogTrack());
  await run(thunks.createCatalogTrack(group));
  await run(thunks.createIntroductionTrack());
  expect(await roles()).toEqual([false, true, true]);

  // Without a group this brings back the general catalog, and the group's own stays beside it. The
  // answer is kept for its id.
  const catalog = await answerTo(thunks.createCatalogTrack());
  await run(thunks.removeIntroductionTrack());
  expect(await roles()).toEqual([true, true, false]);

  const [lesson] = member.lessons.all();
  // The two catalog requests are used here without a thunk of their own, so this wraps a bare
  // request in one for `answerTo`.
  const send = (request: RequestFactory) =>
    answerTo((dispatch, getState) => plainRequest(dispatch, getState, request));
  await send(addLessonToCatalog(lesson, catalog._id));
  // Looks at the lesson in `member`, not in the store, which is not told of this change.
  expect(member.lessons.get(lesson._id)._accessingTrackIds).toContain(catalog._id);
  await send(removeLessonFromCatalog(lesson, catalog._id));
  expect(member.lessons.get(lesson._id)._accessingTrackIds).toEqual(lesson._accessingTrackIds);
});

// The refusal reaches the caller as a rejection that carries the HTTP status.
test('a learner is turned away', async () => {
  await openConsole({ as: 'learner' });
  await expect(run(thunks.fetchMemberTracks())).rejects.toMatchObject({ status: 403 });
});
