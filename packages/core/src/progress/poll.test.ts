import { firstAid } from '@meridane/server/content/additions/webContent';
import { openStore, run } from '@meridane/tests/openStore';
import { lastValueFrom, tap } from 'rxjs';
import { expect, test } from 'vitest';
import { createActiveLesson, markContentAsRead } from './actions';
import type { ActiveLesson } from './records';
import { pollOnLessonActive } from './thunks';

test('tracked content sends the record as it is by then, until a send fails', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  const record: ActiveLesson = { _lessonId: firstAid._id, clientId: 'run' };
  await run(createActiveLesson(record));
  const UPDATE = 'PUT /user/active-lessons/*/';
  server.disturb(UPDATE, { kind: 'refuse', status: 500, answer: {} });

  const readOn = () => store.dispatch(markContentAsRead(firstAid, record, 'chapter'));
  await expect(
    lastValueFrom(store.dispatch(pollOnLessonActive(record)).pipe(tap(readOn))),
  ).rejects.toBeDefined();
  expect(server.received('POST /user/active-lessons')).toHaveLength(1);
  expect(server.received(UPDATE)).toMatchObject([{ body: { viewedContent: [{ _chapterId: 'chapter' }] } }]);
});
