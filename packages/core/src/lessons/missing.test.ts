import { openStore, run } from '@meridane/tests/openStore';
import { expect, it } from 'vitest';
import { fetchAll } from '../sync/fetchAll';
import { getMissingHistoryStatus, getMissingLessonsStatus } from './missing';
import { getNumberOfAchievedLessons, getVisibleLessons } from './selectors';

it('nobody is told that they have no lessons while the first ones are being stored', async () => {
  const { store } = await openStore({ as: 'second learner' });
  const told = new Set<string | null>();
  store.subscribe(() => {
    const state = store.getState();
    if (state.loadingStatus.lessons === null) return;
    if (getVisibleLessons(state).length === 0) told.add(getMissingLessonsStatus(state));
    if (getNumberOfAchievedLessons(state) === 0) told.add(getMissingHistoryStatus(state));
  });
  await run(fetchAll());
  expect([...told]).toEqual(['loading']);
  expect(getMissingHistoryStatus(store.getState())).toBe(null);
});
