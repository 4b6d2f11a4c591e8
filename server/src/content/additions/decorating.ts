/*
 * Builds a block of sample catalogue content around decorating and exports it as one Addition with
 * categories, tracks, lessons and video tips. The category numbers and tracks come first because
 * the lessons refer to both. The local lesson helper takes a short sketch plus a place, hands them
 * to shortLesson and fills in author, catalogue visibility and position in the track. Ids tie the
 * parts together, so a track or sub-track has to exist as a constant before a lesson can point at
 * it.
 */
import { category } from '../categories';
import { sampleId } from '../ids';
import { type ShortLesson, shortLesson } from '../lessons/short';
import { ivo } from '../people';
import { track } from '../tracks';
import type { Addition, Lesson, Track } from '../types';
import { videoTip } from './videoTips';

/**
 * Names and numbers pair up by position, so a new category needs an entry at the same place in
 * both lists. They are category numbers only: tracks and lessons in this file count from 330 as
 * well, and the two don't run in step. The track papering is number 332, for example, while its
 * category WALLPAPER is 333.
 */
const [DECORATING, WALLS, WOOD, WALLPAPER, SEASONS, GIFTS] = [330, 331, 332, 333, 334, 335];

/**
 * Without "as const" the property would widen to string and lose the literal type 'catalog'. The
 * object is spread into aRoom, which has sub-tracks to add, and passed as it is to the other
 * tracks.
 */
const inCatalog = { trackType: 'catalog' } as const;
/**
 * Ids count up while ranks count down: prepare gets the suffix -1 and rank 2, paint the suffix -2
 * and rank 1. The id prefix uses 330, the number that aRoom is created with, so change both
 * together.
 */
const [prepare, paint] = ['Before the paint', 'The paint goes on'].map((name, index) => ({
  _id: `${sampleId('track', 330)}-${index + 1}`,
  name,
  rank: 2 - index,
}));
/**
 * The sub-tracks stand in ascending order of rank, paint with 1 before prepare with 2. Lessons
 * refer to these same two objects, so the _subTrackId they carry matches an entry of this list.
 */
export const aRoom = track(330, 'A room in a weekend', 'paint', WALLS, {
  ...inCatalog,
  subTracks: [paint, prepare],
});
const outdoors = track(331, 'Fences and railings', 'barrow', WOOD, inCatalog);
const papering = track(332, 'Papering a wall', 'ladder', WALLPAPER, inCatalog);
const advice = track(333, 'Advice on colours', 'lamp', DECORATING, inCatalog);
export const christmas = track(334, 'Christmas in the shop', 'shop-front', SEASONS, inCatalog);

/**
 * Where a lesson goes: a track and, if it has parts, one of them. Only the _id of the part is
 * read, so any object with an _id will do. With the track alone, as for lesson 334 in [aRoom], the
 * second element is undefined and _subTrackId comes out undefined too, which leaves the lesson
 * directly in the track.
 */
type Place = readonly [track: Track, subTrack?: { readonly _id: string }];

/** Its text is also its summary. Only the catalogue has it. */
const lesson = (
  number: number,
  type: string,
  [of, part]: Place,
  sketch: ShortLesson,
  more?: Partial<Lesson>,
) =>
  shortLesson(number, sketch, {
    type,
    summary: sketch.text,
    author: { _userId: ivo.profile._id },
    visibility: 'catalog',
    private: false,
    _accessingUserGroupIds: [],
    _accessingTrackIds: [of._id],
    _trackOrganization: [{ _trackId: of._id, _subTrackId: part?._id, rank: number }],
    ...more,
  });

/**
 * The number of a lesson serves as its rank as well, so lessons of one track are ranked in the
 * order of their numbers. What stands in the last argument is spread after the common fields and
 * wins over them: lesson 330 lists two categories that way, and 339 gets a French title. In a
 * question the first string is what is asked, and the star marks the right answer: thirty square
 * metres at ten per litre take three litres, twice that for two coats, hence '*Six'. Lessons 340
 * to 343 belong to introduction.ts; the last one here is 349.
 */
export const decoratingLessons = [
  lesson(
    330,
    'digital',
    [aRoom, prepare],
    {
      title: 'Primer first',
      drawing: 'paint',
      category: WALLS,
      text: 'Bare plaster drinks paint, and bare wood bleeds through it. One coat of primer saves two of colour, and the customer a second trip.',
      question: ['What goes on bare plaster?', '*Primer', 'Two coats of colour'],
    },
    { categories: [WALLS, WOOD].map((number) => sampleId('category', number)) },
  ),
  lesson(331, 'digital-microlearning', [aRoom, prepare], {
    title: 'Filling cracks',
    drawing: 'drill-masonry',
    category: WALLS,
    text: 'Widen the crack, wet it, and fill it a little too high. Sand it flat the next day.',
    question: ['When is filler sanded?', 'At once', '*The next day'],
  }),
  lesson(332, 'digital-mobile', [aRoom, paint], {
    title: 'How many litres?',
    drawing: 'tag',
    category: WALLS,
    text: 'A litre covers ten square metres, once. Nearly every wall wants two coats.',
    question: ['Thirty square metres, two coats. How many litres?', 'Three', '*Six'],
  }),
  lesson(333, 'onsite', [aRoom, paint], {
    title: 'Ceilings without streaks',
    drawing: 'ladder',
    category: WALLS,
    text: 'Begin at the window and roll away from the light, wet edge into wet edge.',
    question: ['Where do you begin?', '*At the window', 'At the door'],
  }),
  lesson(334, 'digital-microlearning', [aRoom], {
    title: 'Washing out brushes',
    drawing: 'watering',
    category: DECORATING,
    text: 'Wipe the paint off on newspaper first. What is left goes into a bucket, never down the drain.',
    question: ['Where does the water go?', 'Down the drain', '*Into a bucket'],
  }),
  lesson(335, 'digital', [outdoors], {
    title: 'Oil, stain or varnish?',
    drawing: 'keys',
    category: WOOD,
    text: 'Oil and stain sink in and fade. Varnish lies on top and, outdoors, peels.',
    question: ['What suits a fence?', '*Stain', 'Varnish'],
  }),
  lesson(336, 'digital-kavrimo', [outdoors], {
    title: 'Painting over rust',
    drawing: 'barrow',
    category: WOOD,
    text: 'Brush off all that is loose. A paint for rust holds on what stays.',
    question: ['What comes first?', '*The wire brush', 'The paint'],
  }),
  lesson(337, 'onsite', [papering], {
    title: 'The first strip hangs plumb',
    drawing: 'storage-room',
    category: WALLPAPER,
    text: 'No corner is straight. Draw a line with the plumb, and hang the first strip along it.',
    question: ['What guides the first strip?', 'The corner', '*A plumb line'],
  }),
  lesson(338, 'digital-microlearning', [papering], {
    title: 'Rolls of one batch',
    drawing: 'delivery',
    category: WALLPAPER,
    text: 'Two batches are never the same shade. Compare the numbers, and sell one roll more.',
    question: ['What must match on all rolls?', '*The batch number', 'The price tag'],
  }),
  lesson(
    339,
    'virtual-classroom',
    [advice],
    {
      title: 'Crème, écru or ivory?',
      drawing: 'lamp',
      category: DECORATING,
      text: 'A white changes with the light. Send the customer home with a sample pot, to look at it morning and evening.',
      question: ['Where is a colour chosen?', 'In the shop', '*In the room'],
    },
    { title_i18n: [{ lang: 'fr', value: 'Crème, écru ou ivoire ?' }] },
  ),
  lesson(349, 'virtual-classroom', [advice], {
    title: 'Matt, silk or gloss',
    drawing: 'counter',
    category: DECORATING,
    text: 'Matt hides an uneven wall. The more a paint shines, the better it can be wiped.',
    question: ['What suits a kitchen?', 'Matt', '*Silk'],
  }),
];

/** A category that fills the catalogue's pages, one with only a track that has no lessons yet, and an empty one. */
export const decorating: Addition = {
  categories: [
    category(DECORATING, 'Decorating', 'Décoration', 'paint'),
    category(WALLS, 'Walls and ceilings', 'Murs et plafonds', 'paint', DECORATING),
    category(WOOD, 'Wood and metal', 'Bois et métal', 'barrow', DECORATING),
    category(WALLPAPER, 'Wallpaper', 'Papier peint', 'ladder', DECORATING),
    category(SEASONS, 'Seasons', 'Saisons', 'shop-front'),
    category(GIFTS, 'Wrapping and gifts', 'Emballages et cadeaux', 'tag'),
  ],
  tracks: [aRoom, outdoors, papering, advice, christmas],
  lessons: decoratingLessons,
  tips: [
    videoTip(['Carry paint in two small tins', 'paint', 'lift-a-box', WALLS, ivo], 10, 330),
    videoTip(['Cut back the rose before the fence', 'rose', 'prune-a-rose', WOOD, ivo], 11, 331),
    videoTip(['Lifting a carton of wallpaper', 'lifting', 'lift-a-box', WALLPAPER, ivo], 12, 332),
    videoTip(['Big buckets travel on the barrow', 'barrow', 'lift-a-box', DECORATING, ivo], 13, 333),
  ],
};
