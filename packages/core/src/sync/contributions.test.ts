/*
 * Plays a learner's unsent work through a real store against a test server and checks what arrives
 * there. Each test dispatches thunks that put records into the state, runs `syncTempData` through
 * `synchronise`, and compares the server's state with what the device still holds. Store, server
 * and user are opened anew before each test. The clock is shared by the whole module, so it is put
 * back after each one, when the server must also have no complaints.
 */
import { suggestionsOf } from '@meridane/server/routes/lessons';
import { revisionsOf } from '@meridane/server/routes/revisions';
import { activitiesOf } from '@meridane/server/routes/userActivities';
import type { LearningServer } from '@meridane/server/server';
import { type OpenedStore, openStore, run } from '@meridane/tests/openStore';
import { lastValueFrom } from 'rxjs';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { startUserActivity, suspendUserActivity } from '../activity/thunks';
import { createDefaultQuestion } from '../authoring/factories';
import { setClock } from '../common/clock';
import { createDiscussion } from '../discussions/factories';
import { commentsToCreate, discussionsFromLesson } from '../discussions/selectors';
import * as discussions from '../discussions/thunks';
import { createLessonSuggestion } from '../lessons/thunks';
import { activeRevision } from '../revisions/selectors';
import * as revisions from '../revisions/thunks';
import { syncTempData } from './synchronisation';

let server: LearningServer;
let store: OpenedStore['store'];
let userId: string;

beforeEach(async () => {
  ({ server, store } = await openStore({ as: 'learner' }));
  userId = store.getState().userProfile._id ?? '';
});
afterEach(() => {
  setClock();
  expect(server.complaints()).toEqual([]);
});

const synchronise = () => run(syncTempData());

test('a discussion takes along what was said in it while it waited', async () => {
  const lesson = server.state.content.lessons[0] ?? { _id: '' };
  const written = createDiscussion(userId, lesson, null, 'Why in March?');
  store.dispatch(discussions.createDiscussion(written));
  store.dispatch(discussions.createComment(userId, written, 'Anyone?'));
  store.dispatch(discussions.createLike(userId, written));
  // Reads the state at each call, because the record changes once the server has answered.
  const own = () => discussionsFromLesson(store.getState(), lesson._id)[0];

  await synchronise();
  expect(own()).toMatchObject({ title: 'Why in March?', _id: expect.stringMatching(/^[0-9a-f]{24}$/) });
  // Comment and like travelled inside the discussion. Left in this queue, they would be sent a
  // second time.
  expect(commentsToCreate(store.getState())).toEqual([]);
  const stored = server.state.content.discussions.at(-1);
  expect(stored?.comments.map(({ type, body }) => [type, body])).toEqual([
    ['comment', 'Anyone?'],
    ['upvote', undefined],
  ]);
  expect(own()).toEqual(stored);

  await lastValueFrom(store.dispatch(discussions.fetchDiscussionsForLesson(lesson._id)));
  // One is the learner's own, the other comes from the server's content. A local copy kept beside
  // the fetched one would make three.
  expect(discussionsFromLesson(store.getState(), lesson._id)).toHaveLength(2);
});

test('a memorize session is sent once it is finished, with its answers in order', async () => {
  setClock(() => 1000);
  store.dispatch(revisions.finishRevision(1));
  store.dispatch(revisions.createRevision());
  const answer = (question: string) => {
    const given = { _questionId: question, values: [1], validated: true };
    store.dispatch(
      revisions.addAnswerToRevisionSession({ _id: 'l' }, { _id: 'c' }, { _id: question }, given),
    );
  };
  // q2 goes before q1, so that answers sorted by id would fail the comparison below.
  answer('q2');
  answer('q1');
  await synchronise();
  // The session is still open here, so a synchronisation must leave it on the device.
  expect(revisionsOf(server.state)).toEqual([]);
  setClock(() => 2000);
  store.dispatch(revisions.finishRevision(2));
  await synchronise();
  const place = { values: [1], _chapterId: 'c', _lessonId: 'l', timestamp: 1000 };
  expect(revisionsOf(server.state)).toMatchObject([
    {
      startTimeStamp: 1000,
      endTimeStamp: 2000,
      answers: [
        { _questionId: 'q2', ...place },
        { _questionId: 'q1', ...place },
      ],
    },
  ]);
  expect(activeRevision(store.getState())).toBeUndefined();
});

test('suggestions and time spent arrive once', async () => {
  const lesson = { _id: server.state.content.lessons[0]?._id ?? '', _ownerId: 'owner' };
  const { clientId } = store.dispatch(createLessonSuggestion(createDefaultQuestion(), lesson));
  setClock(() => 0);
  store.dispatch(startUserActivity(lesson._id, 'learn'));
  setClock(() => 90_000);
  await synchronise();
  expect(activitiesOf(server.state).size).toBe(0);
  store.dispatch(suspendUserActivity());
  await synchronise();
  // This run must find nothing left to send: a repeated activity would make the list below longer
  // than its one entry.
  await synchronise();
  expect(suggestionsOf(server.state).get(clientId)).toMatchObject({
    _lessonId: lesson._id,
    _ownerMemberId: 'owner',
    question: { type: 'simple' },
  });
  expect(store.getState().lessonsSuggestion.lessonsSuggestionTemp).toEqual({});
  expect([...activitiesOf(server.state).values()]).toMatchObject([
    { duration: 90_000, _lessonId: lesson._id },
  ]);
});

test.each([
  ['forward', 400 * 86_400_000],
  ['back', -3_600_000],
])('a clock that is put %s during a lesson is no learning time', async (_, correction) => {
  // The first function gives the time of day, the second one a time that no correction touches.
  // Only the first jumps below: measured by it, the lesson would last 400 days (34,560,000,000 ms)
  // or minus one hour, whereas the second goes from 0 to 90,000.
  setClock(
    () => 1e12,
    () => 0,
  );
  store.dispatch(startUserActivity(null, 'learn'));
  setClock(
    () => 1e12 + correction,
    () => 90_000,
  );
  store.dispatch(suspendUserActivity());
  await synchronise();
  expect([...activitiesOf(server.state).values()]).toMatchObject([{ duration: 90_000 }]);
});
