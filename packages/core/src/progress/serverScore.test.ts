import { drills } from '@meridane/server/content/lessons/drills';
import { attempts, type Manner } from '@meridane/server/content/runs';
import { sampleContent } from '@meridane/server/content/sample';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, it } from 'vitest';
import { getUserRank, scoreByCapsule, withPointsWon } from '../lessons/ranking';
import type { LessonRecord } from '../lessons/records';
import { fetchLessonsActivity, fetchRankingOnCapsule, rateLesson } from '../lessons/thunks';
import { syncTempData } from '../sync/synchronisation';
import { fetchCustomBadges } from '../users/badgeThunks';
import type { ActiveLesson } from './records';
import { finishLesson, retryLesson, startLesson } from './run';
import { isLessonSucceeded, pointsWon } from './score';
import { selectActiveLesson } from './selectors';

const { lessons, people } = sampleContent();
const received = <Record>(sent: unknown): Record => JSON.parse(JSON.stringify(sent));

// The two count apart; where they differ, the ranking contradicts the finish screen.
it.each<Manner>([
  { seconds: 9 },
  { seconds: 12, mistakes: 1 },
  { mistakes: 3 },
  { mistakes: 99 },
  { chapters: 1 },
])('the app and the server agree on every lesson of the sample, played with %o', (manner) => {
  for (const sent of lessons) {
    const [run] = attempts(people[0], sent, manner);
    const [lesson, record] = [received<LessonRecord>(sent), received<ActiveLesson>(run)];
    expect(pointsWon(lesson, record), sent.title).toBe(run.score);
    if (run.achieved) expect(isLessonSucceeded(record, lesson), sent.title).toBe(run.stats?.success);
  }
});

it('after each attempt the ranking says what the finish screen has said, and the first one earns a badge', async () => {
  const { store, server } = await openStore({ as: 'beginner' });
  const me = store.getState().userProfile;
  const lesson = received<LessonRecord>(drills);
  const ranking = async () => {
    await run(fetchRankingOnCapsule(lesson._id));
    return scoreByCapsule(store.getState(), lesson._id) ?? [];
  };
  const current = () => {
    const record = selectActiveLesson(store.getState(), lesson._id);
    if (!record) throw new Error('No record');
    return record;
  };
  store.dispatch(startLesson(me, lesson));
  for (const isLast of [false, true]) {
    const before = await ranking();
    store.dispatch(finishLesson({ lesson, lessonActive: current() }));
    const told = withPointsWon(before, me, pointsWon(lesson, current()), false);
    await run(syncTempData());
    expect(getUserRank(await ranking(), me._id)?.score).toBe(getUserRank(told, me._id)?.score);
    if (!isLast) store.dispatch(retryLesson(lesson, current()));
  }
  await run(fetchCustomBadges());
  const badges = Object.values(store.getState().badges.badgesCustom);
  expect(badges).toMatchObject([{ ruleType: 'lessonFinishedCount', acknowledged: false }]);
  expect(server.complaints()).toEqual([]);
});

it('one vote weighs as one of all', async () => {
  const { store } = await openStore({ as: 'learner' });
  const { score = 0, ratings = 0 } = drills.metrics ?? {};
  await run(
    rateLesson({ _lessonId: drills._id, _memberId: people[0].profile._id, type: 'review', score: 1 }),
  );
  await run(fetchLessonsActivity());
  const { lessonsActivity } = store.getState().lessonsActivity;
  expect(lessonsActivity[drills._id].rating).toBeCloseTo((score * ratings + 1) / (ratings + 1));
});
