/*
 * Compares a store filled from one-record pages with one filled without that limit, running the
 * real thunks against the test server. What counts is how `followPages` hands pages on and what
 * the slices then hold. The last two tests disturb the server: once a page fails, once the list
 * has no end.
 */
import { longestPageOf } from '@meridane/server/state';
import { type OpenedStore, openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { findChapters } from '../lessons/actions';
import { fetchLessonsActive } from '../progress/thunks';
import { fetchAll } from '../sync/fetchAll';
import { fetchUserTracks } from '../tracks/thunks';

const listsOf = async ({ store }: OpenedStore) => {
  const state = store.getState();
  return {
    lessons: state.lessonsPrivate,
    chapters: await store.dispatch(findChapters(Object.keys(state.lessonsPrivate.lessonsPrivate))),
    catalog: state.lessonsCatalog,
    runs: state.lessonsActive,
    groups: state.userGroups,
    categories: state.categories,
    tracks: state.tracks,
    avatars: state.avatars,
    badges: state.badges,
  };
};

/** The second pass knows whether there is a catalog. */
async function fetchOnNewDevice(): Promise<OpenedStore> {
  const opened = await openStore({ as: 'second learner', config: { _ownerMemberId: '' } });
  await run(fetchAll());
  await run(fetchAll());
  return opened;
}

test('lists that come in many pages are held like those that come in one', async () => {
  const whole = await listsOf(await fetchOnNewDevice());
  const { server } = await openStore();
  // Set before the second device fetches: with one record to a page, a longer list has to be read
  // through `next`.
  longestPageOf(server.state).length = 1;
  const inPages = await fetchOnNewDevice();
  expect(await listsOf(inPages)).toEqual(whole);
  // Equal lists prove something only if a second page was really asked for and the catalog has
  // more than one lesson.
  expect(server.received('GET /user/active-lessons/200/2')).not.toEqual([]);
  expect(Object.keys(whole.catalog.lessons).length).toBeGreaterThan(1);

  // Now that all pages are there, the next fetch asks for changes.
  const [track] = server.state.content.tracks.splice(0, 1);
  await run(fetchUserTracks());
  expect(Object.keys(inPages.store.getState().tracks.tracks)).toEqual(
    Object.keys(whole.tracks.tracks).filter((id) => id !== track?._id),
  );
  expect(server.complaints()).toEqual([]);
});

test('after a page that failed the next fetch reads from the first again', async () => {
  const { server, store } = await openStore({ as: 'second learner' });
  longestPageOf(server.state).length = 1;
  server.disturb('GET /user/active-lessons/200/2', { kind: 'refuse', status: 500 }, 1);
  await expect(run(fetchLessonsActive())).rejects.toMatchObject({ status: 500 });
  const { lessonsActive, since } = store.getState().lessonsActive;
  // Page one reached the slice before page two failed, so one run is held. `since` is still null,
  // and passing that null on makes the next fetch start from the first page.
  expect([Object.keys(lessonsActive).length, since]).toEqual([1, null]);
  await run(fetchLessonsActive(since));
  expect(Object.keys(store.getState().lessonsActive.lessonsActive).length).toBeGreaterThan(1);
  expect(store.getState().lessonsActive.since).not.toBeNull();
});

test('a server that names a next page for ever is asked until a page brings nothing new', async () => {
  const { server, store } = await openStore({ as: 'learner' });
  const answer = { results: [{ _id: 'a', lastUpdate: '2026' }], next: 2 };
  server.disturb('GET /user/tracks/200/*', { kind: 'refuse', status: 200, answer });
  // Page one brings `a`, so page 2 is read. It brings `a` again, the known ids stay at one, and
  // the reading ends after two requests.
  await run(fetchUserTracks());
  expect(server.requests.filter(({ path }) => path.startsWith('/user/tracks/'))).toHaveLength(2);
  expect(store.getState().tracks).toMatchObject({
    since: '2026',
    tracks: { a: {} },
    status: 'loading-success',
  });
});
