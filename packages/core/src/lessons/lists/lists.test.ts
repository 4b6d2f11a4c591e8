/*
 * Checks how lists of lessons are ordered, filtered, grouped and cut to length. The made-up
 * lessons have single letters as ids, so the expected list can be written as one word: 'dbca'
 * fixes the order and also shows a missing or extra lesson. Featured lessons depend on the time,
 * so their tests set the clock before they ask. Where a list is compared with toBe, the identity
 * of the array or lesson counts, not only its content.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { setClock } from '../../common/clock';
import { LESSON_CAROUSEL_BLOCLIST } from '../../design/records';
import type { JoinedLesson } from '../joinedLesson';
import { getOrderedLessonCarouselTabs } from './carousel';
import { featuredLessons, getFeaturedLessons, sortedFeaturedLessons } from './featured';
import * as filters from './filters';
import * as grouping from './grouping';
import { getNextAvailableLesson } from './nextLesson';
import { sortByRank } from './order';
import { getMostViewedLessons, getTopRatedLessons, sortByBestScore, sortByScore } from './ratings';
import { groupBySubTrack, lessonsWithoutTracks, lessonsWithSubTrack } from './trackList';
import { getLessonsNotInSubtracks } from './trackPlacement';

/**
 * The title defaults to the id, so ties between ranks fall back on the letters. What is passed in
 * `more` is spread last and can replace the title, even with an empty one.
 */
const lesson = (_id: string, more: Partial<JoinedLesson> = {}): JoinedLesson => ({
  _id,
  title: _id,
  ...more,
});
const names = (lessons: readonly JoinedLesson[]) => lessons.map(({ _id }) => _id).join('');

// The clock is shared by the whole module, so a time set in one test must not carry over into the
// next.
afterEach(() => setClock());

it('puts unranked lessons first, the latest at the top', () => {
  const lessons = [
    lesson('a', { rank: 3 }),
    lesson('b', { lastUpdate: '2026-01' }),
    lesson('c', { rank: 1 }),
    lesson('d', { rank: 0, lastUpdate: '2026-02' }),
  ];
  // A rank of 0 counts as no rank, just like a missing one. So 'd' and 'b' are compared by date,
  // where 2026-02 comes before 2026-01, and then follow the ranks 1 and 3.
  expect(names([...lessons].sort(sortByRank))).toBe('dbca');
});

it('orders by ratings and views, the learner’s activity first', () => {
  const lessons = [
    lesson('a', { metrics: { score: 4, view: 1, ratings: 2 }, score: 4.4 }),
    lesson('b', { metrics: { score: 5, view: 7, ratings: 0 }, score: 5 }),
    lesson('c', { metrics: { score: 1, view: 5, ratings: 1 }, score: 1.2 }),
  ];
  // An activity without a rating gives 0 and hides the lesson's own score, so the ratings are a 4,
  // b 0.5 and c 0. Views of 0 do fall back on the lesson's metrics, so b has 7, c has 6 and a has
  // 1, and the limit of 2 cuts off a.
  const activities = { b: { _id: 'b', rating: 0.5, views: 0 }, c: { _id: 'c', views: 6 } };
  expect(names(getTopRatedLessons(lessons, activities))).toBe('abc');
  expect(names(getMostViewedLessons(lessons, activities, 2))).toBe('bc');
  // These two go by the rounded mean score and ignore activities: a has 4, c has 1, and b counts
  // as 0 despite its score of 5, because its number of ratings is 0.
  expect(names(sortByBestScore(lessons))).toBe('acb');
  expect(names([...lessons].sort(sortByScore))).toBe('acb');
  expect(names([...lessons].sort((a, b) => sortByScore(a, b, -1)))).toBe('bca');
});

describe('featured lessons', () => {
  const day = (date: string) => `2026-03-${date}T00:00:00.000Z`;
  const lessons = {
    a: lesson('a', { lastUpdate: day('09') }),
    b: lesson('b', { featuredDate: day('02') }),
    c: lesson('c', { featuredDate: day('04') }),
    d: lesson('d', { featuredDate: day('03') }),
  };

  it('end with their date, and stay the same list until then', () => {
    setClock(() => Date.parse(day('01')));
    const all = getFeaturedLessons(lessons);
    // All three dates are still ahead, and the latest comes first: the 4th, the 3rd, the 2nd.
    // Lesson 'a' has no featured date and is left out.
    expect(names(all)).toBe('cdb');
    expect(names(getFeaturedLessons(lessons, 2))).toBe('cd');
    expect(getFeaturedLessons(lessons)).toBe(all);
    setClock(() => Date.parse(day('03')));
    // A lesson is no longer featured at the very moment of its date: 'd' ends on the 3rd at
    // midnight, which is now. The remembered list from the 1st must not be returned here, although
    // the lessons are the same object.
    expect(names(getFeaturedLessons(lessons))).toBe('c');
    // This one only sorts: lessons whose date has passed stay in, and the one without a date comes
    // last.
    expect(names(sortedFeaturedLessons(lessons))).toBe('cdba');
  });

  // The first date is 21:00 UTC on the 2nd, two hours before the clock, though as text it looks
  // later than the clock's. Comparing strings would keep 'e' in the list. The second is no date at
  // all and must neither count as featured nor upset the order of the others.
  it.each(['2026-03-03T09:00:00+12:00', 'soon'])('are not hidden by one that is dated %s', (featuredDate) => {
    setClock(() => Date.parse('2026-03-02T23:00:00Z'));
    expect(names(getFeaturedLessons({ ...lessons, e: lesson('e', { featuredDate }) }))).toBe('cd');
  });

  it('bring their block of the carousel, at the front', () => {
    const { FEATURED, MOST_VIEWED, BEST_RATINGS } = LESSON_CAROUSEL_BLOCLIST;
    const blocs = [BEST_RATINGS, MOST_VIEWED, FEATURED];
    setClock(() => Date.parse(day('03')));
    // On the 3rd 'c' is still featured, which brings the block in. The result does not follow the
    // order in which the blocks are passed. On the 4th no lesson is featured any more and the
    // block goes, and without lessons there are no blocks at all.
    expect(getOrderedLessonCarouselTabs(lessons, blocs)).toEqual([FEATURED, MOST_VIEWED, BEST_RATINGS]);
    setClock(() => Date.parse(day('04')));
    expect(getOrderedLessonCarouselTabs(lessons, blocs)).toEqual([MOST_VIEWED, BEST_RATINGS]);
    expect(getOrderedLessonCarouselTabs({}, blocs)).toEqual([]);
  });

  it('are filled up with others, and with achieved ones when there are few', () => {
    const done = (id: string) => lesson(id, { lessonAchieved: true });
    const achieved = ['w', 'x', 'y', 'z'].map(done);
    // Two open lessons are topped up with achieved ones to five, so 'z' no longer fits.
    expect(names(featuredLessons([lesson('a'), lesson('b')], achieved))).toBe('abwxy');
    // With three lessons given, nothing is topped up, and the achieved one among them is still
    // dropped, which leaves two.
    expect(names(featuredLessons([lesson('a'), lesson('b'), done('w')], achieved))).toBe('ab');
    setClock(() => Date.parse(day('03')));
    const many = ['p', 'q', 'r', 's', 't'].map((id) => lesson(id));
    // The lesson that is featured now moves to the front although it was passed last, and the
    // limit of five then cuts off 't'.
    expect(names(featuredLessons([...many, lessons.c], achieved))).toBe('cpqrs');
  });
});

it('finds lessons by category, title and author', () => {
  const lessons = [
    lesson('a', { categories: ['k'], rank: 2, author: { user: 'u' } }),
    lesson('b', { categories: ['m'], title: 'École', author: { _userId: 'u' } }),
    lesson('c', { categories: ['k', 'm'], rank: 1, title: '', lessonTitle: 'Schule' }),
  ];
  const category = { _id: 'k', _childIds: ['m'] };
  // Only lessons filed directly under 'k' count here, by rank: 'c' has 1 and 'a' has 2. With the
  // flag, the child 'm' counts too and the lessons keep the order they came in; by rank, the
  // unranked 'b' would be first.
  expect(names(filters.getLessonsFromCategory(lessons, category))).toBe('ca');
  expect(names(filters.getLessonsFromCategory(lessons, category, true))).toBe('abc');
  expect(filters.getLessonsFromCategory(lessons, undefined, true)).toBe(lessons);
  expect(names(filters.filterFromCreatorId(lessons, 'u'))).toBe('ab');
  const search = (text: string, ids?: string[]) =>
    names(filters.filterLessonByCategoriesAndTextSearch(lessons, text, ids));
  // The search ignores accents and case, and 'c' is found by its lessonTitle because its title is
  // empty. An empty text filters nothing, so the ids of categories decide alone.
  expect([search('ecole'), search('schul'), search('', ['m']), search('')]).toEqual(['b', 'c', 'bc', 'abc']);
  const categories = { k: category, m: { _id: 'm' } };
  expect(filters.getSubcategoriesOfCategoryInLesson(lessons[2], categories, 'k')).toEqual([categories.m]);
  expect(filters.getSubcategoriesOfCategoryInLesson(lessons[2], categories, 'm')).toBeNull();
});

it('suggests what is neither done, nor a battle, nor the lesson at hand', () => {
  const lessons = [
    lesson('a'),
    lesson('b'),
    lesson('c', { playMode: 'battle' }),
    lesson('d', { lessonAchieved: true }),
  ];
  expect(getNextAvailableLesson(lessons, lessons[1])).toBe(lessons[0]);
  // What remains is the current lesson, a battle and an achieved one, so there is nothing to
  // suggest.
  expect(getNextAvailableLesson(lessons.slice(1), lessons[1])).toBeUndefined();
});

describe('the list of a track', () => {
  // 'five' and 'more' have the same name on purpose: parts of one name that follow each other
  // share a heading. No part has the id 'gone', to which lesson 'g' refers.
  const track = {
    _id: 't',
    subTracks: [
      { _id: 'none', name: 'Unranked' },
      { _id: 'two', name: 'Two', rank: 2 },
      { _id: 'five', name: 'Five', rank: 5 },
      { _id: 'more', name: 'Five', rank: 4 },
    ],
  };
  const place = (id: string, _subTrackId?: string, rank?: number, more?: Partial<JoinedLesson>) =>
    lesson(id, { ...more, _trackOrganization: [{ _trackId: 't', _subTrackId, rank }] });
  const lessons = [
    place('a', 'two', 2, { lessonAchieved: true }),
    place('b', 'two', 1),
    place('c', undefined, 1),
    place('d', 'none'),
    place('e', 'five'),
    place('f', 'more'),
    place('g', 'gone'),
  ];

  it('stands in parts, each with its counts', () => {
    const list = lessonsWithSubTrack(lessons, track);
    // Parts with a higher rank come first and the unranked one last. In part 'two', 'b' has rank 1
    // and 'a' rank 2. At the end stand the lessons without a part, the unranked 'g' before 'c'.
    expect(names(list)).toBe('efbadgc');
    // Fields that are not set are joined as empty text, so a line shows which marks are absent as
    // well.
    const marks = list.map(({ nbInTrack, firstOfTrack, lastOfTrack, nbCompletedInTrack, nbTotalInTrack }) =>
      [nbInTrack, firstOfTrack && 'first', lastOfTrack && 'last', nbCompletedInTrack, nbTotalInTrack].join(),
    );
    // 'f' starts counting at 1 again but is not marked as first, since it stands under the heading
    // of 'e'. The first line of part 'two' carries its counts, 1 completed of 2; a count of 0
    // completed is left out.
    expect(marks).toEqual([
      '1,first,last,,1',
      '1,,last,,',
      '1,first,,1,2',
      '2,,last,,',
      '1,first,last,,1',
      ',,,,',
      ',,,,',
    ]);
    expect(names(lessonsWithSubTrack(lessons, undefined))).toBe('abcdefg');
  });

  it('draws only the lines anew that have changed', () => {
    const before = lessonsWithSubTrack(lessons, track);
    // Only 'd' becomes a new object with the same content. The other lines must come back as the
    // very same objects, or a list that compares them by identity would draw them all again.
    const answered = lessons.map((entry) => (entry._id === 'd' ? { ...entry } : entry));
    const changed = lessonsWithSubTrack(answered, track).filter((entry, i) => entry !== before[i]);
    expect(names(changed)).toBe('d');
  });

  it('tells which lessons stand in no part', () => {
    expect(names(lessonsWithoutTracks(lessons, track))).toBe('cg');
    // Grouping goes by the id alone and does not check that the part exists, so 'g' lands in a
    // group 'gone' and is missing from 'withoutsubtrack', unlike in the lists before and after.
    const { withoutsubtrack, two } = groupBySubTrack([...lessons, lesson('h')], track);
    expect([names(withoutsubtrack), names(two)]).toEqual(['ch', 'ab']);
    expect(names(getLessonsNotInSubtracks([...lessons, lesson('h')], track.subTracks))).toBe('cgh');
  });
});

it('groups lessons by what holds them', () => {
  const lessons = [lesson('a', { categories: ['k', 'm'] }), lesson('b', { categories: [] }), lesson('c')];
  const foreign = lesson('d', { categories: ['x'], _accessingTrackIds: ['x'] });
  const groups = { k: { _id: 'k' }, m: { _id: 'm' } };
  const grouped = grouping.groupByCategories([...lessons, foreign], groups);
  // 'd' names only a category that is not among the groups and appears nowhere. The default group
  // is for lessons that name none. Tracks are treated differently below: a lesson with an unknown
  // track does go to the default group.
  expect(Object.entries(grouped).map(([id, held]) => [id, names(held)])).toEqual([
    ['k', 'a'],
    ['m', 'a'],
    ['default', 'bc'],
  ]);
  expect(names(grouping.groupByTracks([...lessons, foreign], groups).default)).toBe('abcd');
  const discussions = ['c', 'a', 'c'].map((_lessonId, i) => ({ _id: `${i}`, _lessonId }));
  expect(names(grouping.sortByNumberOfDiscussions(discussions, lessons))).toBe('cab');
});
