/*
 * Checks the lists of managed users and tracks on made-up records, then the requests and selectors
 * together against a store with a test server. The last test depends on its order: groups are
 * fetched first, since their ids are what the later requests ask for.
 */
import { openStore, run } from '@meridane/tests/openStore';
import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { fetchManagedUserGroups } from '../groups/thunks';
import { refreshScores } from '../scores/thunks';
import {
  filterInactiveUsers,
  selectTracksStatsFromSearch,
  sortByInactivity,
  sortByNbCapsules,
  sortByUsername,
} from './lists';
import type { ManagedUser } from './records';
import { getManagedUser, getManagedUserList } from './selectors';
import { fetchManagedUserStats, fetchManagedUsers } from './thunks';

const ids = (users: readonly ManagedUser[]) => users.map(({ _userId }) => _userId);

test('all users are listed by name; the lists by capsules end at 30 and keep the order of equals', () => {
  // Two users more than a capped list shows. Only user 31 has a count; the others count as 0.
  const users = Array.from({ length: 32 }, (_, i) => ({
    _userId: `${i}`,
    userName: i === 5 ? 'Élodie' : 'Fay',
    nbCompletedLessons: i === 31 ? 4 : undefined,
  }));
  expect(sortByUsername(users)).toHaveLength(32);
  // By plain character codes 'É' would come after 'F'; collation puts it before.
  expect(sortByUsername(users)[0]._userId).toBe('5');
  // User 31 leads with 4, and the first 29 of the equals fill the 30 places.
  expect(sortByNbCapsules(users)).toEqual([users[31], ...users.slice(0, 29)]);
  expect(sortByInactivity(users)).toEqual(users.slice(0, 30));
});

test('who never came is the first of the inactive, then who has been away the longest', () => {
  const ago = (days: number, hours = 0) =>
    dayjs().subtract(days, 'day').subtract(hours, 'hour').toISOString();
  // 'recent' is two hours short of 30 days and drops out; 'month' is just old enough to stay.
  const dates = { month: ago(30), recent: ago(29, 22), never: null, year: ago(365), blank: '', odd: 'soon' };
  const users = Object.entries(dates).map(([_userId, lastConnexionDate]) => ({ _userId, lastConnexionDate }));
  // 'soon' can't be read as a date, so it is kept, and as text it sorts after the digits of the
  // years.
  expect(ids(filterInactiveUsers(users))).toEqual(['never', 'blank', 'year', 'month', 'odd']);
});

test('a search of tracks ignores case and accents', () => {
  const tracks = [{ _trackId: 'a', trackTitle: 'Sécurité' }, { _trackId: 'b' }];
  expect(selectTracksStatsFromSearch(tracks, 'ECU')).toEqual([tracks[0]]);
  expect(selectTracksStatsFromSearch(tracks, '')).toBe(tracks);
});

test('a manager gets the users of the groups asked for, and no report from another group', async () => {
  const { store, server } = await openStore({ as: 'manager' });
  await run(fetchManagedUserGroups());
  const [first, second] = store.getState().userGroups.managedGroups.map(({ _id }) => _id);
  await run(fetchManagedUsers([first]));
  const [user] = getManagedUserList(store.getState(), first) ?? [];
  expect(getManagedUser(store.getState(), first, user._userId)).toBe(user);
  expect(getManagedUser(store.getState(), second, user._userId)).toBeUndefined();

  await run(refreshScores());
  // The keys of the scores are group ids; any but the first will do for a report that must be
  // refused.
  const other = Object.keys(store.getState().score.scores).find((id) => id !== first) ?? '';
  await expect(run(fetchManagedUserStats(other, user._userId))).rejects.toMatchObject({ status: 403 });
  expect(server.complaints()).toEqual([]);
});
