/*
 * Checks the order of lessons by rank, title and single fields. The rank comes from the lesson's
 * place in a track, or from the lesson itself outside one, and the title decides ties in opposite
 * directions in the two cases. Besides the sorted lists, the comparators are tried directly, since
 * both have to agree. Titles are compared by the rules of the reader's language, so the last test
 * switches it.
 */
import { expect, it } from 'vitest';
import { compareText } from '../../common/order';
import { i18n } from '../../i18n/translate';
import type { LessonRecord } from '../records';
import {
  lessonAlphaComparator,
  lessonRankComparator,
  sortLessonsByCriteria,
  sortLessonsByRank,
  sortLessonsByTitle,
} from './order';
import { getLessonRank } from './trackPlacement';

const track = { _id: 't' };
/**
 * Without `rankInTrack` the lesson has no place in the track, which is not the same as a place
 * with rank 0.
 */
const lesson = (title: string | undefined, rank?: number, rankInTrack?: number): LessonRecord => ({
  _id: `${title}`,
  title,
  rank,
  _trackOrganization: rankInTrack === undefined ? undefined : [{ _trackId: 't', rank: rankInTrack }],
});
const titles = (lessons: readonly LessonRecord[]) => lessons.map(({ title }) => title);

it('takes the rank in the track before the lesson’s own', () => {
  expect(getLessonRank(lesson('a', 3, 0), track)).toBe(0);
  expect(getLessonRank(lesson('a', 3), track)).toBe(3);
  // A place without a rank does not fall back on the lesson's own 3: the lesson is unranked in
  // that track.
  expect(getLessonRank({ rank: 3, _trackOrganization: [{ _trackId: 't' }] }, track)).toBeUndefined();
  expect(getLessonRank(lesson('a', 3), undefined)).toBeNull();
});

it('sorts by title without regard to case', () => {
  const lessons = [lesson('b'), lesson('A'), lesson(undefined), lesson(' c')];
  // A missing title sorts as an empty one. ' c' is trimmed for comparing only and keeps its space
  // in the result.
  expect(titles(sortLessonsByTitle(lessons))).toEqual([undefined, 'A', 'b', ' c']);
  expect(sortLessonsByTitle(lessons)).toBe(sortLessonsByTitle(lessons));
});

it('answers never that two titles are equal', () => {
  // 'a' is not greater than 'A', and whatever is not greater gets the opposite sign, so the answer
  // is 1 for 'DESC' and -1 for 'ASC', never 0.
  expect(lessonAlphaComparator()(lesson('a'), lesson('A'))).toBe(1);
  expect(lessonAlphaComparator('ASC')(lesson('a'), lesson('A'))).toBe(-1);
  expect(lessonAlphaComparator('ASC')(lesson('b'), lesson('a'))).toBe(1);
  expect(lessonAlphaComparator('DESC')(lesson('b'), lesson('a'))).toBe(-1);
});

it('puts unranked lessons of a track first and breaks ties by title, the greater first', () => {
  const lessons = [
    lesson('two', 1, 2),
    lesson('one a', 1),
    lesson('one b', 9, 1),
    lesson('none a'),
    lesson('zero', 0),
  ];
  // 'zero' and 'none a' both count as unranked. 'one b' has rank 1 from the track, not its own 9,
  // and so ties with 'one a', which the track does not place.
  expect(titles(sortLessonsByRank(lessons, track))).toEqual(['zero', 'none a', 'one b', 'one a', 'two']);
});

it('goes by the lessons’ own ranks outside a track, and from A to Z within one', () => {
  const lessons = [
    lesson('last', 2, 1),
    lesson('b', 1, 9),
    lesson('none z'),
    lesson('A', 1),
    lesson('none y', 0),
  ];
  const order = ['none y', 'none z', 'A', 'b', 'last'];
  expect(titles(sortLessonsByRank(lessons))).toEqual(order);
  const compare = lessonRankComparator();
  expect(titles([...lessons].sort((a, b) => compare(a, b, null)))).toEqual(order);
});

it('sorts numbers by size and texts by letter', () => {
  const lessons = [lesson('B', 10), lesson('a', 9)];
  // As text, '10' would come before '9'. Titles are compared in lower case, as 'B' would otherwise
  // precede 'a'.
  expect(titles(sortLessonsByCriteria(lessons, 'rank'))).toEqual(['a', 'B']);
  expect(titles(sortLessonsByCriteria(lessons, 'title'))).toEqual(['a', 'B']);
});

it('takes a date that the server left empty as the oldest', () => {
  const dates = ['2026-01', null, '2026-03', null, '2026-02'];
  const latestFirst = [...dates].sort((a, b) => compareText(b, a));
  expect(latestFirst).toEqual(['2026-03', '2026-02', '2026-01', null, null]);
});

it('sorts lessons by id as well, and none at all', () => {
  expect(titles(sortLessonsByTitle({ x: lesson('b'), y: lesson('a') }))).toEqual(['a', 'b']);
  expect(sortLessonsByRank(undefined, track)).toEqual([]);
});

it('orders the titles that lists show as the reader’s language does', async () => {
  const lessons = ['Zinc', 'Öl', 'École', 'Farbe'].map((title) => ({
    ...lesson(title),
    lang: 'fr',
    title_i18n: [{ lang: 'en', value: title === 'Zinc' ? 'A metal' : 'What it is' }],
  }));
  // The English translation 'A metal' would put 'Zinc' first if it counted; only the title itself
  // does.
  expect(titles(sortLessonsByTitle(lessons))).toEqual(['École', 'Farbe', 'Öl', 'Zinc']);
  await i18n.changeLanguage('sv');
  // Swedish puts Ö after Z. The same array is passed again, so a result remembered without regard
  // to the language would fail here.
  expect(titles(sortLessonsByTitle(lessons))).toEqual(['École', 'Farbe', 'Zinc', 'Öl']);
});
