/*
 * Measures the lesson filters and the table of tracks on generated data, with 200 and with 2000
 * lessons keyed by id. Remainders of the running number spread the lessons over tracks, categories
 * and groups.
 */
import { bench, describe } from 'vitest';
import { keyBy } from '../../common/collection';
import type { LessonRecord } from '../../lessons/records';
import { getTracksDataTableData } from '../tracks/tracksTable';
import {
  filterLessonsFromCategories,
  filterLessonsFromGroups,
  filterLessonsFromTracks,
  filterLessonWithFilters,
} from './filters';

/**
 * Equal numbers give equal ids, which is what links lessons to tracks, categories and groups. The
 * pattern fills up to 24 characters: 10 becomes 23 characters of it and a final "a".
 */
const idOf = (i: number): string => i.toString(16).padStart(24, '5f1e');

const tracks = Array.from({ length: 40 }, (_, i) => ({
  _id: idOf(i),
  title: `Track ${i}`,
  _userGroupIds: [idOf(i % 5)],
}));
/**
 * Used for its ids alone, as categories and as groups: four of the seven categories match.
 */
const some = tracks.slice(0, 4);

const lesson = (i: number): LessonRecord => ({
  _id: idOf(i),
  title: `Lesson ${i}`,
  status: i % 3 ? 'online' : 'saved',
  categories: [idOf(i % 7)],
  _accessingTrackIds: [idOf(i % 40)],
  _accessingUserGroupIds: [idOf(i % 11)],
});

// A fresh choice at each run, so that no remembered result is measured.
describe.each([200, 2000])('the console with %i lessons', (count) => {
  const lessons = keyBy(
    Array.from({ length: count }, (_, i) => lesson(i)),
    '_id',
  );

  bench('by tracks, categories and groups', () => {
    filterLessonsFromGroups(
      filterLessonsFromCategories(filterLessonsFromTracks(lessons, [...tracks]), some),
      some,
      tracks,
    );
  });
  bench('by a set of filters', () => {
    filterLessonWithFilters(lessons, {
      textSearch: 'lesson',
      status: ['online'],
      categories: [idOf(1), 'none'],
    });
  });
  bench('the table of tracks', () => {
    getTracksDataTableData([...tracks], 'track', null, null, lessons, null, 'onlineCapsulesNumber', -1);
  });
});
