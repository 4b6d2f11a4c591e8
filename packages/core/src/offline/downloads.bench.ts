import { buildReducers } from '@meridane/app/state/reducers';
import { bench, describe } from 'vitest';
import type { ChapterRecord } from '../lessons/records';
import { FETCH_FILES, SAVE_CHAPTERS, UPDATE_ALLOWED_MAX_FILE_SIZE } from '../state/actionTypes';
import { resolve } from '../state/lifecycle';
import { initialState, type RootState } from '../state/rootState';
import { getDownloadFilesProgress, getNextFilesToDownload } from './cache';

const reduce = buildReducers();

const picture = (name: string) => [{ type: 'site', url: `https://media.example/${name}.jpg` }] as const;
const ten = Array.from({ length: 10 }, (_, i) => i);
const chaptersOf = (lesson: number): Readonly<Record<string, ChapterRecord>> =>
  Object.fromEntries(
    ten.map((i) => [
      `chapter ${i}`,
      { icons: picture(`${lesson}/${i}/icon`), iconsPreview: picture(`${lesson}/${i}/preview`) },
    ]),
  );

const withLessons = (count: number): RootState => {
  const chapters = Object.fromEntries(
    Array.from({ length: count }, (_, i) => [`lesson ${i}`, chaptersOf(i)]),
  );
  const withRoom = reduce(initialState, { type: UPDATE_ALLOWED_MAX_FILE_SIZE, size: 100_000 });
  return reduce(withRoom, { type: SAVE_CHAPTERS, chapters });
};

describe.each([20, 2000])('with the files of %i lessons to come', (count) => {
  let state = withLessons(count);
  bench(
    'the next ten arrive',
    () => {
      const files = getNextFilesToDownload(state, 10).map((file) => ({
        ...file,
        size: 1,
        localFileName: 'a.jpg',
      }));
      state = files.length
        ? reduce(state, { type: resolve(FETCH_FILES), payload: files })
        : withLessons(count);
      getDownloadFilesProgress(state);
    },
    { iterations: 100, time: 0 },
  );

  const waiting = withLessons(count);
  const chapters = Object.fromEntries(ten.map((i) => [`new lesson ${i}`, chaptersOf(-1 - i)]));
  bench('the files of ten more lessons are added', () => {
    reduce(waiting, { type: SAVE_CHAPTERS, chapters });
  });
});
