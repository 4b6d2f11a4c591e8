/*
 * Checks where Continue leads when a lesson was begun in a live session: back into it, or into the
 * lesson on one's own. A presenter and a learner use two apps on one server, whose state the test
 * reads for runs and scores and once changes directly. The learner's run is remembered early, and
 * the later steps check that it stays the same run and that answers given after the end leave the
 * ranking alone.
 */
import { firstSaturday } from '@meridane/server/content/lessons/firstSaturday';
import { liveSessions } from '@meridane/server/content/liveSessions';
import { resultsOf } from '@meridane/server/live/results';
import { runsOf } from '@meridane/server/routes/activeLessons';
import { liveSessionsOf } from '@meridane/server/routes/liveSessions';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { showStartPage } from './lessons';
import { enterSession } from './live';
import { openApp } from './openApp';
import { button, choose, press, recordOf } from './quizzes';

/**
 * Two sessions of the same lesson: one to take part in, one entered by mistake.
 */
const [room, mistaken] = liveSessions.filter(({ _lessonId }) => _lessonId === firstSaturday._id);

/**
 * The first Close is the cross, which asks before it leaves. The Close at the end of a session is
 * the last one and asks nothing.
 */
const leave = async (page: Page) => {
  await button(page, 'Close').first().click();
  await press(page, 'Yes');
};

test('"Continue" leads back into a session as long as it runs, unless the learner has left it by its cross', async () => {
  const presenter = await openApp({ as: 'presenter' });
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'learner' });
  const at = (status: string) => page.getByTestId(`live.${status}`).waitFor();
  // Looked up anew at each call, because an update puts a new object into the map.
  const sessionNow = () => liveSessionsOf(server.state).get(room._id) ?? expect.fail();
  const scores = () => resultsOf(server.state, sessionNow()).rankings.map(({ score }) => score);

  await enterSession(presenter.page, room);
  await enterSession(page, room);
  await at('wait');
  await press(presenter.page, 'Start');
  await choose(page, 'Look up and greet');
  await press(page, 'Confirm');
  await page.getByText('Waiting for other participants').waitFor();
  // The server must know the run before the learner leaves and goes offline.
  await expect
    .poll(() => [...runsOf(server.state).values()].filter((run) => run._lessonSessionId === room._id))
    .toHaveLength(1);
  const run = await recordOf(page, firstSaturday);

  await leave(page);
  await goOffline();
  await showStartPage(page, firstSaturday);
  await press(page, 'Continue');
  // Start shows that Continue led to the lesson itself and not back into the session just left.
  await button(page, 'Start').waitFor();
  await goOnline();
  await enterSession(page, mistaken);
  await at('wait');
  await leave(page);
  // Visiting another session of this lesson has not begun a new run.
  expect((await recordOf(page, firstSaturday)).clientId).toBe(run.clientId);

  await goOffline();
  await restart();
  await showStartPage(page, firstSaturday);
  await press(page, 'Continue');
  // After a restart the same Continue leads into the running session again, even offline.
  await at('question');
  await goOnline();
  await press(presenter.page, 'Next');
  await at('result');

  // The other questions would take a while.
  const _currentQuestionId = firstSaturday.chapters.at(-1)?.quizz?.questions.at(-1)?._id;
  const statusData = { ...sessionNow().statusData, presenterScreen: 'ranking', _currentQuestionId };
  // This changes the stored session but tells no device, which is why the learner leaves and
  // enters again to see the ranking.
  liveSessionsOf(server.state).set(room._id, { ...sessionNow(), statusData });
  await leave(page);
  await enterSession(page, room);
  await at('ranking');
  await press(presenter.page, 'Next');
  await at('finished');
  const before = scores();
  expect(before).toEqual([7]);
  await button(page, 'Close').last().click();
  await showStartPage(page, firstSaturday);
  await press(page, 'Continue');
  await press(page, 'Start');
  await choose(page, 'False');
  // Finds the run by the id remembered above, so an answer filed under a new run would not count.
  // Its arrival is awaited, since comparing scores earlier would prove nothing.
  const answered = () => runsOf(server.state).get(run.clientId ?? '')?.entryQuizzAnswers?.[1]?.values;
  await expect.poll(answered).toHaveLength(1);
  expect(scores()).toEqual(before);
  // Showing the ranking once more must not bring the late answer into it either.
  await press(presenter.page, 'Previous');
  await presenter.page.getByTestId('live.ranking').waitFor();
  expect(scores()).toEqual(before);
  expect(server.complaints()).toEqual([]);
  await Promise.all([presenter.close(), close()]);
});
