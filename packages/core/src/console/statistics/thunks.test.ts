/*
 * Runs the statistics thunks against a console opened by `openConsole` and checks the query that
 * each one sends. A table holds a thunk, the query expected from it and the number of periods in
 * its answer. One loop sends them in turn and compares the latest request. At the end it checks
 * the id that travels with the resolved actions.
 */
import { BROOKFIELD, GARDEN } from '@meridane/server/content/groups';
import { ACTING_IDS, answerTo, openConsole } from '@meridane/tests/openConsole';
import { expect, test } from 'vitest';
import { FETCH_USERS_ACTIVITIES_ON_CAPSULE, FETCH_USERS_ACTIVITIES_ON_USER } from '../../state/actionTypes';
import { resolve } from '../../state/lifecycle';
import * as thunks from './thunks';

test('each request carries its period and its groups, and nothing that is not given', async () => {
  const { member, requests, last } = await openConsole();
  const [{ _lessonId: lessonId, _userId }] = member.activities;
  // Midnight in local time, which is also how dayjs reads the bare date '2020-01-02'. Text, `Date`
  // and milliseconds therefore give the same `startDate` in whatever time zone the test runs.
  const midnight = new Date(2020, 0, 2);
  const startDate = midnight.toISOString();
  const cases = [
    [thunks.fetchUsersActivities(), {}, 2],
    [
      thunks.fetchUsersActivities(0, '2999-01-01', [BROOKFIELD, GARDEN], 'day'),
      { start: '0', end: '2999-01-01', userGroupIds: [BROOKFIELD, GARDEN], groupBy: 'day' },
      2,
    ],
    [
      thunks.fetchUserActivityOnCapsule('2020-01-02', midnight, lessonId),
      { startDate, endDate: startDate },
      0,
    ],
    [
      thunks.fetchUserActivityOnCapsuleWithGroupId({
        startDate: midnight.getTime(),
        lessonId,
        groupId: GARDEN,
      }),
      { startDate, userGroupIds: GARDEN },
      1,
    ],
    [
      thunks.fetchUserActivityOnUser('2020-01-02', null, _userId, 'month'),
      { startDate: '2020-01-02', groupBy: 'month' },
      1,
    ],
  ] as const;

  for (const [thunk, query, periods] of cases) {
    expect(await answerTo(thunk)).toHaveLength(periods);
    expect(requests().at(-1)?.query).toEqual({ ...query, ...ACTING_IDS });
  }
  // `last` gives the latest such action, here from the variant with a group. Both variants attach
  // the same `_lessonId`.
  expect(last(resolve(FETCH_USERS_ACTIVITIES_ON_CAPSULE))?.originalData).toEqual({ _lessonId: lessonId });
  expect(last(resolve(FETCH_USERS_ACTIVITIES_ON_USER))?.originalData).toEqual({ _userId });
});
