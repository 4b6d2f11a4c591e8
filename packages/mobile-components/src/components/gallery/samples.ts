/*
 * Holds the made-up records that other gallery samples draw on: lessons, tips, tracks, authors and
 * their pictures. The helpers fill in ordinary values and take the unusual ones as a last
 * argument, so each entry shows only what is special about it. Records refer to each other by id,
 * and the ids of lessons and tips also name their pictures.
 */
import type { ImageList } from '@meridane/core/common/images';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { ActiveLesson } from '@meridane/core/progress/records';
import type { TipRecord } from '@meridane/core/tips/records';
import type { TrackRecord } from '@meridane/core/tracks/records';
import type { AuthorRecord } from '@meridane/core/users/peopleRecords';

// Records like those of the sample organisation, whose pictures the learning server has.

// biome-ignore lint/style/noRestrictedGlobals: the gallery is only in the browser's bundle
export const media = (path: string): string => `${location.origin}/media/${path}`;

export const picture = (name: string): ImageList => {
  // All four sizes share one address, so "rose" leads to "pictures/rose.png" under the media path
  // whichever type a component picks.
  const url = media(`pictures/${name}.png`);
  return [
    { type: 'mobile', url },
    { type: 'site', url },
    { type: 'small', url },
    { type: 'original', url },
  ];
};

/**
 * Used both in the lessons' _accessingTrackIds and as the _id of a track, so the two sides cannot
 * drift apart.
 */
const FIRST_WEEKS = 'first-weeks';
const GARDEN_YEAR = 'garden-year';

/**
 * Each lesson made by the helper below shares this one array, so it must not be changed in place.
 * The ids "a" to "d" are the ones that the lists of read chapters refer to.
 */
const chapters = ['a', 'b', 'c', 'd'].map((_id) => ({
  _id,
  type: 'standard' as const,
  name: 'A page',
  content: 'A text',
}));

/**
 * Each id read becomes one viewed chapter: two ids out of four make a lesson half read.
 */
const record = (_lessonId: string, read: readonly string[], more?: Partial<ActiveLesson>): ActiveLesson => ({
  _lessonId,
  viewedContent: read.map((_chapterId) => ({ _chapterId, viewd: true })),
  ...more,
});

/**
 * The extra fields come last and replace whole values without merging. Passing metrics therefore
 * means giving both score and view.
 */
const lesson = (_id: string, title: string, more?: Partial<JoinedLesson>): JoinedLesson => ({
  _id,
  title,
  images: picture(_id),
  type: 'digital-microlearning',
  duration: 600,
  metrics: { score: 4.6, view: 212 },
  _accessingTrackIds: [GARDEN_YEAR],
  chapters,
  ...more,
});

/**
 * Sets the achievement on the lesson as well as in its active record. With all four chapters it
 * makes the "passed" sample; with an empty list it makes "failed", where no chapter has been
 * viewed.
 */
const achieved = (_lessonId: string, read: readonly string[]): Partial<JoinedLesson> => ({
  lessonActive: record(_lessonId, read, { achieved: 100 }),
  lessonAchieved: true,
});

/** One for each badge, then some with unusual fields. */
export const LESSONS = {
  new: lesson('rose', 'Cutting roses back in March'),
  'half read': lesson('compost', 'Compost: layers, air and patience', {
    lessonActive: record('compost', ['a', 'b']),
    duration: 1500,
    metrics: { score: 3.49, view: 131 },
  }),
  passed: lesson('lifting', 'Lifting without hurting your back', {
    ...achieved('lifting', ['a', 'b', 'c', 'd']),
    type: 'onsite',
  }),
  failed: lesson('chainsaw', 'Handing over a chainsaw', achieved('chainsaw', [])),
  battle: lesson('drill', 'Which bit for which wall?', { playMode: 'battle', type: 'digital' }),
  locked: lesson('keys', 'Opening and closing the shop', { activationMode: 'code', type: 'live' }),
  'with a long title': lesson(
    'complaint',
    'What to say, and above all what not to say, when a customer brings back a lawnmower that has clearly been used',
    { metrics: { score: 5, view: 12_345 }, duration: 30 },
  ),
  'without picture and figures': {
    _id: 'plain',
    title: 'Delivery notes',
    duration: 3600,
    _accessingTrackIds: [FIRST_WEEKS],
  },
} as const satisfies Readonly<Record<string, JoinedLesson>>;

/**
 * Keeps the order in which LESSONS is written, and MANY_LESSONS relies on it for its repeats.
 */
export const ALL_LESSONS: readonly JoinedLesson[] = Object.values(LESSONS);

/** As many as a learner of a large organisation has. */
export const MANY_LESSONS: readonly JoinedLesson[] = Array.from({ length: 2000 }, (_, i) => {
  // There are eight samples, so the index starts over at every eighth lesson and each sample
  // appears 250 times.
  const like = ALL_LESSONS[i % ALL_LESSONS.length];
  // The index keeps the ids unique among the repeats: lessons 0 and 8 become "rose-0" and
  // "rose-8", titled "1. …" and "9. …". The copy is shallow, so pictures and chapters are shared
  // with the original.
  return { ...like, _id: `${like._id}-${i}`, title: `${i + 1}. ${like.title}` };
});

/**
 * One id yields the cid, by putting a "c" before it, and the picture. A tip that passes its own
 * notion replaces name and icons together.
 */
const tip = (_id: string, name: string, more?: Partial<TipRecord>): TipRecord => ({
  _id,
  cid: `c${_id}`,
  tipsType: 'information',
  notion: { name, icons: picture(_id) },
  views: 121,
  metrics: { likes: 7, usefulls: 3 },
  ...more,
});

/**
 * The counts include 0 and 1 on purpose-built entries, where wording for "none" and for a single
 * view or like can differ from the plural.
 */
export const TIPS: readonly TipRecord[] = [
  tip('compost', 'Compost sells itself'),
  tip('rose', 'Roses: cut above the eye', { metrics: { likes: 2, usefulls: 9 }, views: 1 }),
  tip('paint', 'New', { metrics: { likes: 0, usefulls: 0 }, views: 0 }),
  tip('storage-room', 'Three ways to find anything in the storage room, even on the Saturday before Easter'),
  // Its picture lies on the phone of its author.
  tip('own', 'Not sent yet', { notion: { name: 'Not sent yet', icons: [{ localUrl: 'file:///own.jpg' }] } }),
  tip('watering', 'Water in the morning'),
  tip('lamp', 'Warm white for living rooms', { metrics: { likes: 1, usefulls: 0 } }),
];

/**
 * The last track has no icons and no lesson above refers to it, so it stands for an empty one.
 */
export const TRACKS: readonly TrackRecord[] = [
  { _id: GARDEN_YEAR, title: 'The garden through the year', icons: picture('seedling') },
  {
    _id: FIRST_WEEKS,
    title: 'Your first weeks in the shop, from delivery to counter',
    icons: picture('shop'),
  },
  { _id: 'empty', title: 'Soon' },
];

/**
 * The second author has neither a name nor a picture nor a total of views, which leaves the email
 * as the only text to show.
 */
export const AUTHORS: readonly AuthorRecord[] = [
  {
    _id: 'ruth',
    firstName: 'Ruth',
    lastName: 'Adeyemi',
    img: picture('apron'),
    nbLessons: 6,
    totalLessonsViews: 1204,
  },
  { _id: 'mail', email: 'storage.room@example.org', nbLessons: 1 },
];
