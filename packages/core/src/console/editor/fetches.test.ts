/*
 * Checks the paged fetch of lessons and the guard on its refresh, against a console opened anew
 * for each test.
 */
import { openConsole } from '@meridane/tests/openConsole';
import { runAll } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { SELECTED_ACTING_USER_ID } from '../../state/actionTypes';
import { selectLessons } from '../lessons/selectors';
import { fetchLessons, refreshMemberLessons } from './fetches';

test('lessons come page by page; the last page reaches only the state', async () => {
  const { member, state } = await openConsole();
  // 250 lessons make pages of 100, 100 and 50. Subscribers see the first two, and the state ends
  // up with all 250.
  while (member.lessons.all().length < 250) member.lessons.add({ title: 'More' });
  expect((await runAll(fetchLessons())).map((page) => page.length)).toEqual([100, 100]);
  expect(Object.keys(selectLessons(state()))).toHaveLength(250);
});

test('only a refresh with a key holds the next one back', async () => {
  const { dispatch, requests } = await openConsole();
  // Six calls, one after the other, lead to four requests, so two are held back.
  for (const key of [undefined, undefined, { tab: 1 }, { tab: 1 }, undefined, { tab: 2 }])
    await runAll(refreshMemberLessons(key));
  expect(requests()).toHaveLength(4);
  // Another account starts with a new guard, so the key that was used last fetches again.
  dispatch({ type: SELECTED_ACTING_USER_ID });
  await runAll(refreshMemberLessons({ tab: 2 }));
  expect(requests()).toHaveLength(5);
});
