import { documentFolder, remove } from '@meridane/platform/files';
import { afterEach, expect, test, vi } from 'vitest';
import { DOWNLOAD_LESSON_MEDIAS, PULL_LESSONS_FROM_DB } from '../state/actionTypes';
import { initialState, type RootState } from '../state/rootState';
import { dispatchTo } from '../state/testing';
import { interruptedDownloads } from './interruptedDownloads';

afterEach(() => remove(documentFolder()));

const lesson = (_id: string, lastUpdate: string) => ({ _id, lastUpdate, chapters: [] });
const [a, b] = [lesson('a', '2026-01-01'), lesson('b', '2026-01-02')];

const holding = (...lessons: readonly (typeof a)[]): RootState => ({
  ...initialState,
  files: { ...initialState.files, offlineCacheSize: 100 },
  lessonsPrivate: {
    ...initialState.lessonsPrivate,
    lessonsPrivate: Object.fromEntries(lessons.map((each) => [each._id, each])),
    since: lessons.at(-1)?.lastUpdate ?? null,
  },
});

/** What a new start of the app does until it finds nothing more to look at. */
async function restart(state: RootState): Promise<readonly unknown[]> {
  const dispatch = vi.fn();
  const { resume } = interruptedDownloads();
  while (await resume(dispatchTo(dispatch), () => state));
  return dispatch.mock.calls.flat();
}

const reading = (...lessons: readonly (typeof a)[]) => [
  ...lessons.map(({ _id }) => ({ type: PULL_LESSONS_FROM_DB, lessonId: _id })),
  ...lessons.map((each) => ({
    type: DOWNLOAD_LESSON_MEDIAS,
    lesson: expect.objectContaining(each),
    priority: false,
  })),
];

test('stored lessons are only read again after downloads that did not end, or did not even begin', async () => {
  expect(await restart(holding(a))).toEqual(reading(a));
  expect(await restart(holding(a))).toEqual([]);
  expect(await restart(holding(a, b))).toEqual(reading(b));
  expect(await restart(holding(a, b))).toEqual([]);
  await interruptedDownloads().begin();
  expect(await restart(holding(a, b))).toEqual(reading(a, b));
});

test('a lesson that changes in a run of the app is looked at again', async () => {
  const dispatch = vi.fn();
  const { begin, resume } = interruptedDownloads();
  await begin();
  const later = lesson('a', '2026-01-03');
  for (const state of [holding(a), holding(later)]) {
    while (await resume(dispatchTo(dispatch), () => state));
  }
  expect(dispatch.mock.calls.flat()).toEqual([...reading(a), ...reading(later)]);
});
