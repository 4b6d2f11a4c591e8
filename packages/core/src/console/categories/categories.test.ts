/*
 * Covers how categories are selected and searched, and how the thunks create, change, fetch and
 * remove them. The first tests work on four fixed records; the others run against a test server
 * and compare its content with the console's state and with the learners' slice. The last one
 * follows the stream that a dispatch returns, to count what is sent.
 */
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { lastValueFrom } from 'rxjs';
import { expect, test } from 'vitest';
import { fetchMemberProfile } from '../profile/thunks';
import { memberUserId } from '../rights/account';
import { stateWith } from '../testing';
import { ownedCategories, selectCategoriesFromSearch } from './categories';
import * as fetches from './fetches';
import { selectAllCategories, selectPublicCategories, selectRootCategories } from './selectors';
import { fetchMemberCategories, removeCategory, updateCategory } from './thunks';

/**
 * A child of `seasons`, so it is missing from the roots below.
 */
const roses = { _id: 'r', name: 'roses', _ownerId: 'me', _parentIds: ['s'] };
/**
 * The leading space would put this name first in a plain sort; the expected order has it last.
 */
const seasons = { _id: 's', name: ' Seasons', _ownerId: 'me', _parentIds: [] };
/**
 * Has no `_parentIds` at all and still counts as a root. Its accent must not push it behind the
 * unaccented names.
 */
const summer = { _id: 'e', name: 'Été', _ownerId: 'other' };
/**
 * Without an owner, this is the public one.
 */
const safety = { _id: 'p', name: 'Safety' };

test('categories are private or public, unless they are disabled', () => {
  const categories = [
    seasons,
    null,
    roses,
    summer,
    safety,
    { ...roses, disabled: true },
    { ...safety, disabled: true },
  ];
  const state = stateWith({ memberCategories: { categories } });
  expect(selectAllCategories(state)).toEqual([summer, roses, seasons]);
  expect(selectRootCategories(state)).toEqual([summer, seasons]);
  expect(selectPublicCategories(state)).toEqual([safety]);
  // Owned categories keep the order of the input, whereas the selectors above sort by name.
  expect(ownedCategories('me', categories)).toEqual([seasons, roses]);
  // `safety` has no owner either, but two missing ids must not count as the same.
  expect(ownedCategories(undefined, categories)).toEqual([]);
});

test('a search ignores case and accents, and only a search is limited', () => {
  const categories = { seasons, summer, roses, safety };
  // The search folds to "et", which is found in "Été" and also inside "Safety".
  expect(selectCategoriesFromSearch(categories, 'ÉT')).toEqual([summer, safety]);
  // Three names contain an "s"; the limit of 2 drops `safety`.
  expect(selectCategoriesFromSearch(categories, 's', 2)).toEqual([seasons, roses]);
  // Without a search the collection itself comes back, with all four entries despite the limit.
  expect(selectCategoriesFromSearch(categories, '', 2)).toBe(categories);
});

test('a category is created as the member’s own, changed and removed; learners see none of it', async () => {
  const { state, server, member } = await openConsole();
  // Cloned before anything is sent, so that later changes on the server cannot alter the copy it
  // is compared with.
  const ofLearners = structuredClone(server.state.content);
  await run(fetchMemberProfile());

  const created = await answerTo(updateCategory({ name: 'Ladders' }));
  await run(updateCategory({ ...created, name: 'A ladder' }));
  await run(fetchMemberCategories());
  expect(selectAllCategories(state())[0]).toMatchObject({
    _id: created._id,
    name: 'A ladder',
    _ownerId: memberUserId(state()),
  });
  expect(state().categories.categories).toEqual({});
  expect(server.state.content).toEqual(ofLearners);

  // This fetch, unlike the thunk of the same name, fills the learners' slice, which gives the
  // removal something to take out.
  await run(fetches.fetchMemberCategories());
  expect(state().categories.categories).toHaveProperty(created._id);
  const removal = run(removeCategory(created));
  // Checked before the removal is awaited: the category leaves the slice without waiting for the
  // answer.
  expect(state().categories.categories).not.toHaveProperty(created._id);
  await removal;
  expect(() => member.categories.get(created._id)).toThrow();
});

test('public categories go into the learner’s slice, and every refresh fetches', async () => {
  const { state, server } = await openConsole();
  const [{ _id }] = server.state.content.categories;
  await run(fetches.fetchCategory(_id));
  expect(Object.keys(state().categories.categories)).toEqual([_id]);
  await run(fetches.refreshCategories());
  await run(fetches.refreshCategories());
  // Two refreshes in a row make two requests, so the second is not answered from what the first
  // brought.
  expect(server.received('GET /public/categories/*/*')).toHaveLength(2);
});

test('each subscription sends once, and a failure is told and not repeated', async () => {
  const { dispatch, server, requests, types } = await openConsole();
  const stream = dispatch(updateCategory({ name: 'Ladders' }));
  await run(fetchMemberCategories());
  // Only the fetch has been sent: the dispatched creation waits for a subscriber.
  expect(requests()).toHaveLength(1);

  server.disturb('POST /member/categories/', { kind: 'refuse', status: 409 }, 1);
  // Each `lastValueFrom` subscribes anew and so sends the creation once more.
  await expect(lastValueFrom(stream)).rejects.toMatchObject({ status: 409 });
  server.disturb('POST /member/categories/', { kind: 'lose', when: 'before' }, 1);
  await expect(lastValueFrom(stream)).rejects.toMatchObject({ message: 'No answer' });

  // One fetch and two attempts to create; a retry after either failure would raise the count.
  expect(requests()).toHaveLength(3);
  // The opening action appears once for the dispatch, the rejection once for each attempt.
  expect(types().filter((type) => type.startsWith('CREATE'))).toEqual([
    'CREATE_MEMBER_CATEGORY',
    'CREATE_MEMBER_CATEGORY_REJECTED',
    'CREATE_MEMBER_CATEGORY_REJECTED',
  ]);
});
