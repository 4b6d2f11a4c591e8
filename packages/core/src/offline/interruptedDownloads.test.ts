import { afterReducers } from '@meridane/app/state/afterReducers';
import { configureStore } from '@meridane/app/state/configureStore';
import { documentFolder, remove } from '@meridane/platform/files';
import { afterEach, expect, test } from 'vitest';
import { DOWNLOAD_LESSON_MEDIAS, READ_CHAPTERS_FROM_DB } from '../state/actionTypes';
import { initialState, type RootState } from '../state/rootState';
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

/** Looks at the stored lessons until nothing is left to look at, and gives those whose files were queued. */
async function lookOn(state: RootState, { resume } = interruptedDownloads()): Promise<readonly object[]> {
  const queued: object[] = [];
  const device = afterReducers((on) => {
    on(READ_CHAPTERS_FROM_DB, ({ onRead }) => onRead({}));
    on(DOWNLOAD_LESSON_MEDIAS, ({ lesson, priority }) => void (priority || queued.push(lesson)));
  });
  const { dispatch } = configureStore([device])(() => state);
  while (await dispatch(resume));
  return queued;
}

test('stored lessons are only read again after downloads that did not end, or did not even begin', async () => {
  expect(await lookOn(holding(a))).toEqual([a]);
  expect(await lookOn(holding(a))).toEqual([]);
  expect(await lookOn(holding(a, b))).toEqual([b]);
  expect(await lookOn(holding(a, b))).toEqual([]);
  await interruptedDownloads().begin();
  expect(await lookOn(holding(a, b))).toEqual([a, b]);
});

test('a lesson that changes in a run of the app is looked at again', async () => {
  const downloads = interruptedDownloads();
  await downloads.begin();
  const later = lesson('a', '2026-01-03');
  expect(await lookOn(holding(a), downloads)).toEqual([a]);
  expect(await lookOn(holding(later), downloads)).toEqual([later]);
});

test('a full cache whose files are summed up in another order has no more room than before', async () => {
  const aside = {
    fileUrl: 'film',
    fileExtension: 'mp4',
    ids: ['a'],
    failures: 1,
    triedAt: 0,
    needsRoom: true,
  };
  const full = (...sizes: readonly number[]): RootState => ({
    ...holding(a),
    files: { ...initialState.files, offlineCacheSize: 1 },
    offlineFiles: {
      ...initialState.offlineFiles,
      filesSetAside: { film: aside },
      cacheSizeUsed: sizes.reduce((sum, size) => sum + size, 0),
    },
  });
  expect(await lookOn(full(0.1, 0.2, 0.3))).toEqual([a]);
  expect(await lookOn(full(0.3, 0.2, 0.1))).toEqual([]);
  expect(await lookOn(full(0.3, 0.2))).toEqual([a]);
});
