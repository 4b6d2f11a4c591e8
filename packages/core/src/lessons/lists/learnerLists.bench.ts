/*
 * Measures how long the lists take to read after a small change. `afterOneAnswer` builds a state,
 * reads it once, and gives a function that sends one answer through the reducer and reads again,
 * so each run builds on the state that the run before left. The second group times a text search,
 * first over lessons that no search has seen and then over ones that have been searched.
 */
import { buildReducers } from '@meridane/app/state/reducers';
import { bench, describe } from 'vitest';
import type { ActiveLesson } from '../../progress/records';
import { UPDATE_ACTIVE_LESSON } from '../../state/actionTypes';
import { initialState, type RootState } from '../../state/rootState';
import type { ChapterRecord, LessonRecord } from '../records';
import {
  getAllAchievedLessons,
  getAllOngoingLessons,
  getLessonFromId,
  getVisibleLessons,
  lessonDataSelector,
} from '../selectors';
import { getAllFilteredLessons } from './filteredLists';
import { filterLessonByCategoriesAndTextSearch } from './filters';

const reduce = buildReducers();

const CHAPTERS = 10;

const idOf = (i: number): string => i.toString(16).padStart(24, '5f1e');

const byId = <T>(count: number, make: (i: number) => T): Readonly<Record<string, T>> =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [idOf(i), make(i)]));

function storedLessons(count: number): RootState {
  // The factor scatters the numbers, so that sorting by title has work to do: with 20 lessons, i =
  // 1 gives 7919 % 20 = 19 and i = 2 gives 18. Where i is a multiple of 5, the lesson waits for
  // the completion of the one with `idOf(0)`.
  const lesson = (i: number): LessonRecord => ({
    _id: idOf(i),
    title: `${['Safe lifting', 'Greeting a customer', 'Le sécateur'][i % 3]} ${(i * 7919) % count}`,
    category: idOf(i % 7),
    lastUpdate: '2026-01-01T00:00:00.000Z',
    visibilityMode: i % 5 ? 'always' : 'completion',
    visibilityCondition: { completion: { capsules: i % 5 ? [] : [{ _id: idOf(0) }] } },
    images: [{ type: 'site', url: `/${i}` }],
    chapters: [],
  });
  const chapter = (i: number): ChapterRecord => ({ _id: idOf(i), index: i + 1, name: `Chapter ${i}` });
  // Even numbers are achieved and odd ones are not, so lesson 1, which each run answers, begins as
  // ongoing.
  const record = (i: number): ActiveLesson => ({
    _id: idOf(i),
    _lessonId: idOf(i),
    answers: [],
    entryQuizzAnswers: [],
    achieved: i % 2 ? 0 : 100,
  });
  return {
    ...initialState,
    lessonsPrivate: { ...initialState.lessonsPrivate, lessonsPrivate: byId(count, lesson) },
    lessonsChapters: {
      ...initialState.lessonsChapters,
      chapters: byId(count, () => byId(CHAPTERS, chapter)),
    },
    lessonsActive: { ...initialState.lessonsActive, lessonsActive: byId(count, record) },
  };
}

/**
 * Shared by the benchmarks and raised in each run, so that no answer equals the one before it.
 */
let time = 0;

/** Each run records one more answer in the same lesson, and reads what a screen shows. */
function afterOneAnswer(count: number, read: (state: RootState) => unknown): () => void {
  let state = storedLessons(count);
  // Fills what the selectors remember before the timing begins; otherwise the first run would also
  // pay for building the lists.
  read(state);
  return () => {
    time += 1;
    const answers = [{ _questionId: 'q', values: [time], startTimeStamp: time }];
    const payload: ActiveLesson = { _id: idOf(1), _lessonId: idOf(1), answers, entryQuizzAnswers: [] };
    state = reduce(state, { type: UPDATE_ACTIVE_LESSON, payload, timestamp: time });
    read(state);
  };
}

// The sizes lie on the two sides of `FEW` in `learnerLists`: up to 20 lessons it makes its lists
// anew, above that it can join the changed lesson alone.
describe.each([20, 2000])('after one answer, with %i lessons', (count) => {
  bench(
    'the lesson at hand',
    afterOneAnswer(count, (state) => getLessonFromId(state, idOf(1))),
  );
  bench(
    'the available, ongoing and achieved lists',
    afterOneAnswer(count, (state) => [
      getVisibleLessons(state),
      getAllOngoingLessons(state),
      getAllAchievedLessons(state),
    ]),
  );
  bench(
    'the catalogue, by title',
    afterOneAnswer(count, (state) => getAllFilteredLessons(state, 'catalog')),
  );
  bench('the lists of the private lessons', afterOneAnswer(count, lessonDataSelector));
});

describe('a key of a search, with 2000 lessons', () => {
  const lessons = getVisibleLessons(storedLessons(2000));
  const RUNS = 50;
  // The number of runs is fixed and not left to the clock, because each run of the first search
  // uses up one copy from `unseen`.
  const options = { time: 0, iterations: RUNS, warmupTime: 0, warmupIterations: 0 };
  // Copies, which no search has seen.
  const unseen = Array.from({ length: RUNS + 2 }, () => lessons.map((lesson) => ({ ...lesson })));
  bench('the first', () => void filterLessonByCategoriesAndTextSearch(unseen.pop(), 'é'), options);
  // A new array of the same lesson objects: the list is new to the filter's memo, while the
  // lessons in it were searched in the runs before.
  bench('the next', () => void filterLessonByCategoriesAndTextSearch([...lessons], 'sécat'));
});
