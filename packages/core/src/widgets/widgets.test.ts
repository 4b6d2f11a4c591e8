import { openStore, runAll } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { fetchAll } from '../sync/fetchAll';
import {
  getRankingSmallWidgetData,
  isLessonTabsViewerLoading,
  isRankingSmallWidgetLoading,
} from './selectors';
import { refreshKnownWidgets, refreshRankingSmallWidgetData } from './thunks';

test('figures that are there outlast a refresh that fails, without skeletons', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  expect(isRankingSmallWidgetLoading(store.getState())).toBe(true);
  await runAll(refreshRankingSmallWidgetData());
  const ranking = getRankingSmallWidgetData(store.getState());
  expect(ranking).toHaveLength(5);

  server.disturb('GET /user/widgets/*', { kind: 'refuse', status: 500 });
  const refresh = runAll(refreshKnownWidgets());
  expect(isRankingSmallWidgetLoading(store.getState())).toBe(false);
  await refresh;
  expect(server.received('GET /user/widgets/*')).toHaveLength(2);
  expect(getRankingSmallWidgetData(store.getState())).toBe(ranking);
});

test('without lessons, the skeletons don’t wait for a catalogue that is switched off', async () => {
  const { store, server } = await openStore({ as: 'plain design' });
  server.state.content.lessons.length = 0;
  expect(isLessonTabsViewerLoading(store.getState())).toBe(true);
  await runAll(fetchAll());
  expect(server.received('GET /user/lessons/catalog/*/*')).toEqual([]);
  expect(isLessonTabsViewerLoading(store.getState())).toBe(false);
});
