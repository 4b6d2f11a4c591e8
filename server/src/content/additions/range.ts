/*
 * Builds one track, sixteen short lessons that belong to it, and the attempts of `theo` at the
 * first seven. Each lesson is made from a sketch, and the sketch's position sets both the lesson's
 * number and its rank in the track. The track is created first because the lessons point to it by
 * id; it holds no list of them itself. The runs are then picked from the finished lessons by
 * position, so reordering the sketches changes which lessons he has tried.
 */
import { EVERYBODY } from '../groups';
import { sampleId } from '../ids';
import { type ShortLesson, shortLesson } from '../lessons/short';
import { theo } from '../people';
import { picture } from '../pictures';
import { attempts } from '../runs';
import type { Addition, Track } from '../types';

/**
 * Lessons join from their side, through `_accessingTrackIds` and `_trackOrganization`, so adding a
 * sketch needs no entry here. The categories are another matter: 1, 2 and 3 are those that the
 * sketches use, and a sketch from a fourth would not be reflected in this list unless it is added.
 * The recommendation to everybody starts at the same moment as the track's creation date.
 */
const track: Track = {
  _id: sampleId('track', 3),
  title: 'Know the range',
  title_i18n: [{ lang: 'fr', value: 'Connaître la gamme' }],
  lang: 'en',
  description: 'A minute for each thing that customers ask every week.',
  icons: picture('storage-room'),
  categories: [1, 2, 3].map((number) => sampleId('category', number)),
  rank: 3,
  creationDate: '2025-08-04T08:00:00.000Z',
  lastUpdate: '2025-10-06T08:00:00.000Z',
  subTracks: [],
  _recommendedUserGroupIds: [{ _userGroupIds: [EVERYBODY], startDate: '2025-08-04T08:00:00.000Z' }],
};

/**
 * The order is data. The first sketch becomes lesson 101 with rank 1, the last lesson 116 with
 * rank 16, and one inserted in between shifts the number and rank of all that follow. The first
 * seven must stay in category 2, since the attempts at the end of the list's use are meant for
 * lessons on tools. In `question` the first string is the question and the rest are its choices,
 * with the asterisk before the right one, which may stand at any place: for sandpaper it is the
 * third.
 */
const sketches: readonly ShortLesson[] = [
  {
    title: 'Screws: wood, metal or plaster?',
    drawing: 'bits',
    category: 2,
    text: 'A coarse thread bites into wood, a fine one into metal. Black screws are for plasterboard.',
    question: ['Which thread holds best in wood?', '*A coarse one', 'A fine one'],
  },
  {
    title: 'Plugs for hollow walls',
    drawing: 'drill-masonry',
    category: 2,
    text: 'Knock on the wall. If it sounds hollow, sell a plug that opens behind the board.',
    question: [
      'The wall sounds hollow. Which plug?',
      'A plain nylon plug',
      '*One that opens behind the board',
    ],
  },
  {
    title: 'Sandpaper by numbers',
    drawing: 'paint',
    category: 2,
    text: 'The higher the number, the finer the grain: 80 strips, 120 smooths, 240 polishes.',
    question: ['Which paper comes last?', '80', '120', '*240'],
  },
  {
    title: 'Cutting a spare key',
    drawing: 'keys',
    category: 2,
    text: 'Copy from the original, never from a copy: each generation is a little worse.',
    question: ['The customer has the original and a copy. You take …', '*the original', 'the copy'],
  },
  {
    title: 'Warm light, cold light',
    drawing: 'lamp',
    category: 2,
    text: '2700 K is for the sofa, 4000 K for the kitchen, 6500 K for the workshop.',
    question: ['Which bulb suits a living room?', '*2700 K', '6500 K'],
  },
  {
    title: 'Keeping blades sharp',
    drawing: 'secateurs',
    category: 2,
    text: 'Whet the bevelled side only, away from the body, and finish with a drop of oil.',
    question: ['Which side of the blade do you whet?', 'Both', '*The bevelled one'],
  },
  {
    title: 'Brush or roller?',
    drawing: 'paint',
    category: 2,
    text: 'The brush does the edges first. The roller follows while they are still wet.',
    question: ['What is painted first?', '*The edges', 'The middle of the wall'],
  },
  {
    title: 'Batteries over the winter',
    drawing: 'drill',
    category: 2,
    text: 'Store a battery half full and away from frost, and it wakes up in spring.',
    question: ['How is a battery best stored?', 'Empty', '*Half full', 'On the charger'],
  },
  {
    title: 'Watering in a heat wave',
    drawing: 'watering',
    category: 1,
    text: 'Water seldom and deeply, early in the morning, at the root and not on the leaf.',
    question: ['When do you water?', '*Early in the morning', 'At noon'],
  },
  {
    title: 'Seedlings on the window sill',
    drawing: 'seedling',
    category: 1,
    text: 'Pale, long seedlings lack light. Move them to the glass and keep them cool.',
    question: ['Seedlings are long and pale. They lack …', 'water', '*light', 'feed'],
  },
  {
    title: 'Which soil for which pot',
    drawing: 'compost',
    category: 1,
    text: 'Seeds want poor soil, tomatoes rich soil, and blueberries sour soil.',
    question: ['Which soil do seeds want?', '*Poor soil', 'Rich soil'],
  },
  {
    title: 'Greenfly without poison',
    drawing: 'rose',
    category: 1,
    text: 'A jet of water takes most of them. Soft soap and ladybirds do the rest.',
    question: ['What do you suggest first?', '*A jet of water', 'The strongest spray'],
  },
  {
    title: 'Bulbs go in in autumn',
    drawing: 'seedling',
    category: 1,
    text: 'Plant a bulb twice as deep as it is high, tip upwards, before the first frost.',
    question: ['How deep does a bulb go?', 'Just under the surface', '*Twice its height'],
  },
  {
    title: 'Greeting without pouncing',
    drawing: 'shop',
    category: 3,
    text: 'Say hello at the door, then let the customer arrive. Offer help at the shelf.',
    question: ['Where do you offer help?', 'At the door', '*At the shelf'],
  },
  {
    title: 'When the shelf is empty',
    drawing: 'storage-room',
    category: 3,
    text: 'Look in the stock room, then offer to order it. Name the day on which it comes.',
    question: [
      'It is sold out. What do you say?',
      '“Try again next week.”',
      '*“I can have it here on Thursday.”',
    ],
  },
  {
    title: 'A queue at the till',
    drawing: 'counter',
    category: 3,
    text: 'With three people waiting, ring for a colleague, and tell the queue that you have.',
    question: [
      'When do you ring for a second till?',
      '*With three people waiting',
      'When somebody complains',
    ],
  },
];

/** Eight on tools, five on the garden, three on customers. */
export const rangeLessons = sketches.map((sketch, index) =>
  shortLesson(101 + index, sketch, {
    _accessingTrackIds: [track._id],
    _trackOrganization: [{ _trackId: track._id, rank: index + 1 }],
  }),
);

/**
 * Takes the first lesson apart from the rest because it gets three attempts, 24, 23 and 22 days
 * ago, of which the last alone has no mistakes given. The next six get one each, at 20 minus 3
 * times the index: 20, 17, 14, 11, 8 and 5 days ago. All of them thus come after the first lesson
 * was done. The cut at six leaves out the batteries, the eighth lesson on tools, and everything on
 * the garden and on customers.
 */
const [screws, ...others] = rangeLessons;

/** A long track of short lessons. The second learner has passed seven on tools, the first with his last attempt. */
export const range: Addition = {
  tracks: [track],
  lessons: rangeLessons,
  runs: [
    ...attempts(theo, screws, { mistakes: 1, daysAgo: 24 }, { mistakes: 1, daysAgo: 23 }, { daysAgo: 22 }),
    ...others.slice(0, 6).flatMap((lesson, index) => attempts(theo, lesson, { daysAgo: 20 - 3 * index })),
  ],
};
