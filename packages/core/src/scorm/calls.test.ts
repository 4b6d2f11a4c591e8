import { paint } from '@meridane/server/content/lessons/paint';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { isScormCompleted } from '../lessons/content/scorm';
import type { ChapterRecord } from '../lessons/records';
import { createActiveLesson } from '../progress/actions';
import type { ActiveLesson } from '../progress/records';
import { getScormData } from '../progress/scormContent';
import { selectActiveLesson } from '../progress/selectors';
import { takeScormCall } from './calls';

const notion: ChapterRecord = {
  _id: 'first',
  type: 'scorm-offline',
  scormContent: { validationThreshold: 0.6 },
  contentPages: [{ _id: 'second', type: 'scorm-offline' }],
};
const lessonActive: ActiveLesson = { _lessonId: paint._id, clientId: 'run' };

test('writes build on one another, and a package is judged without those of the chapter’s other pages', async () => {
  const { store } = await openStore({ as: 'learner' });
  await run(createActiveLesson(lessonActive));
  const record = () => selectActiveLesson(store.getState(), paint._id);
  const write = (key: string, value: unknown) =>
    store.dispatch(takeScormCall({ kind: 'write', key, value }, { notion, lessonActive }));

  write('cmi.core.score.max', 100);
  write('cmi.core.score.raw', '59');
  write('cmi.score.raw', '99');
  write('cmi.interactions.0.id', 'q1');
  write('cmi.interactions.0.result', 'wrong');
  write('cmi.location', 0);
  expect(write('cmi.core.lesson_status', 'failed')).toMatchObject({ scormCompleted: false });
  expect(write('cmi.core.lesson_status', 'passed')).toEqual({
    scormCompleted: true,
    scormSuccess: false,
    scormTerminated: false,
  });
  expect(getScormData(record(), notion)).toMatchObject({
    score: { max: 100, scaled: '59', raw: null },
    interactions: 'wrong',
    lesson_location: 0,
    completion: 'passed',
    success: null,
  });
  expect(isScormCompleted(notion, record())).toBe(false);

  write('cmi.success_status', 'unknown');
  const end = () => store.dispatch(takeScormCall({ kind: 'end' }, { notion, lessonActive }));
  expect(end()).toMatchObject({ scormTerminated: true, scormSuccessUnknown: true });
  write('cmi.core.score.raw', 60);
  expect(end()).toMatchObject({ scormSuccess: true, scormSuccessUnknown: false });

  const before = record();
  expect(write('cmi.exit', 'suspend')).toEqual({ scormTerminated: false });
  expect(record()).toBe(before);
});
