/*
 * Drives the viewing of a tip through a store and a sample server, from its start to the record
 * that the server keeps. The tests load the tips first, dispatch the learner's steps, then ask the
 * selectors which pages are open or what the counters show. Steps change the record in the store,
 * and a synchronisation carries it to the server.
 */
import { quizzedTip, tipWithoutQuestion } from '@meridane/server/content/additions/tipsToWatch';
import { viewingsOf } from '@meridane/server/routes/tips';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { syncTempData } from '../sync/synchronisation';
import { getActiveTips } from './activeTips';
import { getTipNbView } from './display';
import { getMoodNumber } from './moods';
import { getTip, getTipsUserMetrics } from './selectors';
import { addTipsMetricsAction, fetchTips, fetchUserTipsMetrics } from './thunks';
import {
  answerTipsQuestion,
  canShowPage,
  displayTipsQuestion,
  finishTips,
  getOpeningPage,
  startTips,
} from './viewing';

async function withTip(cid: string) {
  const opened = await openStore({ as: 'learner' });
  await run(fetchTips());
  const tip = getTip(opened.store.getState(), cid);
  if (!tip) throw new Error('The sample lacks the tip');
  return { ...opened, tip };
}

test('a viewing goes from page to page, and reaches the server as one record', async () => {
  const { store, server, tip } = await withTip(quizzedTip.cid);
  const { _id } = quizzedTip;
  // Pages -1 and 3 lie outside the range 0 to 2 of a tip with a question, so they must stay closed
  // at every step.
  const standing = () => ({
    opensAt: getOpeningPage(store.getState(), tip),
    open: [-1, 0, 1, 2, 3].filter((page) => canShowPage(store.getState(), tip, page)),
  });

  store.dispatch(startTips(_id));
  expect(standing()).toEqual({ opensAt: 0, open: [0, 1] });
  store.dispatch(displayTipsQuestion(_id, 'asked'));
  // Showing the question makes an entry without values: the tip reopens there, but page 2 stays
  // closed until there is an answer.
  expect(standing()).toEqual({ opensAt: 1, open: [0, 1] });
  await run(syncTempData());
  // Starting again goes on with the record at hand, and showing the answered question leaves its
  // entry, values included, as it is.
  store.dispatch(startTips(_id));
  store.dispatch(answerTipsQuestion(_id, 'asked', [2]));
  store.dispatch(displayTipsQuestion(_id, 'asked'));
  expect(standing()).toEqual({ opensAt: 2, open: [0, 1, 2] });
  store.dispatch(finishTips(_id));
  expect(standing().opensAt).toBe(0);

  await run(syncTempData());
  const times = { startTimeStamp: expect.any(Number), endTimeStamp: expect.any(Number) };
  expect([...viewingsOf(server.state).values()]).toMatchObject([
    { _tipsId: _id, version: 1, completion: 100, answers: [{ _questionId: 'asked', values: [2], ...times }] },
  ]);
  const finished = getActiveTips(store.getState(), _id);
  // `toBe` compares identity: a complete record must not be written again, not even as an equal
  // copy.
  store.dispatch(finishTips(_id));
  expect(getActiveTips(store.getState(), _id)).toBe(finished);
});

test('a tip whose question was removed after the answer opens on a page that it has', async () => {
  const { store, tip } = await withTip(tipWithoutQuestion.cid);
  // The answer alone would lead to page 2, but without a question the finish page is 1, so min(2,
  // 1) gives 1.
  store.dispatch(answerTipsQuestion(tipWithoutQuestion._id, 'removed', [1]));
  expect(getOpeningPage(store.getState(), tip)).toBe(1);
  expect(canShowPage(store.getState(), tip, 2)).toBe(false);
});

test('a like and a viewing count once, before the next fetch and after it', async () => {
  const { store, tip } = await withTip(quizzedTip.cid);
  const { _id } = quizzedTip;
  const figures = () => {
    const state = store.getState();
    const now = getTip(state, tip.cid);
    return [
      getTipNbView(now, !!getActiveTips(state, _id)),
      getMoodNumber(now, getTipsUserMetrics(state, _id), 'like'),
    ];
  };
  const [views, likes] = figures();
  store.dispatch(startTips(_id));
  store.dispatch(addTipsMetricsAction({ type: 'ADD_MOOD', tipsId: _id, moodType: 'like' }));
  expect(figures()).toEqual([views + 1, likes + 1]);
  // Once fetched, the tip's figures may already hold this view and like; counting the learner's
  // own on top would give +2.
  await run(syncTempData());
  await run(fetchTips());
  await run(fetchUserTipsMetrics());
  expect(figures()).toEqual([views + 1, likes + 1]);
});
