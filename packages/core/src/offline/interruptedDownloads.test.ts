import { expect, test, vi } from 'vitest';
import { DOWNLOAD_LESSON_MEDIAS, PULL_LESSONS_FROM_DB } from '../state/actionTypes';
import { initialState, type RootState } from '../state/rootState';
import { dispatchTo } from '../state/testing';
import { interruptedDownloads } from './interruptedDownloads';

const lesson = { _id: 'a', chapters: [] };
const state: RootState = {
  ...initialState,
  files: { ...initialState.files, offlineCacheSize: 100 },
  lessonsPrivate: { ...initialState.lessonsPrivate, lessonsPrivate: { a: lesson } },
};

/** What a new start of the app does until it finds nothing more to look at. */
async function restart(): Promise<readonly unknown[]> {
  const dispatch = vi.fn();
  const { resume } = interruptedDownloads();
  while (await resume(dispatchTo(dispatch), () => state));
  return dispatch.mock.calls.flat();
}

test('stored lessons are only read again after downloads that did not end', async () => {
  const reading = [
    { type: PULL_LESSONS_FROM_DB, lessonId: 'a' },
    { type: DOWNLOAD_LESSON_MEDIAS, lesson: expect.objectContaining(lesson), priority: false },
  ];
  expect(await restart()).toEqual(reading);
  expect(await restart()).toEqual([]);
  await interruptedDownloads().begin();
  expect(await restart()).toEqual(reading);
});
