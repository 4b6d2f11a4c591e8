/*
 * Defines one complete lesson by hand, without lessonCover, because it belongs to a track and has
 * its own dates, metrics and access lists. A film with a quiz on three lives comes first, then a
 * printable checklist followed by a picture on which dangers are touched. The same FIRST_WEEKS id
 * stands in the list of tracks and in the track's organization, so a move to another track has to
 * change both.
 */
import { EVERYBODY } from '../groups';
import { sampleId } from '../ids';
import { picture, STORAGE_ROOM } from '../pictures';
import { FIRST_WEEKS, FIRST_WEEKS_PARTS } from '../tracks';
import type { Lesson } from '../types';
import { choices, partsOf, trueOrFalse } from './make';

/**
 * Lesson 3 gives its chapters the numbers 3 * 16 + 1 = 49 and 50, and its questions 3 * 64 + 1 =
 * 193 up to 196. liveSessions repeats the 3 in its own sampleId call instead of importing this
 * lesson, so a new number here has to be entered there too, or those sessions point to a different
 * lesson.
 */
const { _id, chapter, question } = partsOf(3);

/**
 * The order question has no asterisks, so good is false on all its choices; the right sequence is
 * the one in which they are written, numbered 1 to 4. Shuffling these lines would change the
 * answer. On the stock room picture all three spots are good, and their positions come from
 * STORAGE_ROOM, which has to match the 'storage-room' drawing.
 */
export const lifting: Lesson = {
  _id,
  title: 'Delivery day without a sore back',
  title_i18n: [{ lang: 'fr', value: 'Jour de livraison, sans mal de dos' }],
  lang: 'en',
  summary: 'Lift right, keep the stock room safe, and know when to fetch a colleague.',
  level: 'intermediary',
  type: 'digital',
  status: 'online',
  mediaTags: ['video'],
  images: picture('lifting'),
  author: { _userId: sampleId('person', 3) },
  category: sampleId('category', 4),
  categories: [sampleId('category', 4)],
  _accessingUserGroupIds: [EVERYBODY],
  _accessingTrackIds: [FIRST_WEEKS],
  _trackOrganization: [{ _trackId: FIRST_WEEKS, _subTrackId: FIRST_WEEKS_PARTS.shopFloor, rank: 1 }],
  rank: 3,
  lastUpdate: '2025-11-07T09:00:00.000Z',
  creationDate: '2025-01-20T09:00:00.000Z',
  maxRetry: 10,
  points: 15,
  nbNotions: 2,
  private: true,
  metrics: { score: 4.8, ratings: 64, view: 405 },
  chapters: [
    {
      _id: chapter(1),
      type: 'video',
      mainTitle: 'Lift with the legs',
      name: 'Twelve seconds for your back',
      icons: picture('lifting'),
      points: 10,
      video: [
        {
          type: 'generic',
          value: '{media}/films/lift-a-box.mp4',
          ratio: 16 / 9,
          videoMetaData: { duration: 12 },
        },
      ],
      quizz: {
        type: 'life',
        lifeNumber: 3,
        questions: [
          {
            _id: question(1),
            type: 'truefalse',
            title: 'A box of 30 kg is fine alone if you bend your knees.',
            choices: trueOrFalse(false),
            explanation: 'Above 25 kg two people lift, or the trolley does.',
          },
          {
            _id: question(2),
            type: 'simple',
            title: 'Where do you hold the box while you walk?',
            choices: choices('*Close to the belly', 'At arm’s length', 'On one shoulder'),
          },
          {
            _id: question(3),
            type: 'order',
            title: 'Lift it step by step.',
            choices: choices(
              'Feet apart, close to the box',
              'Bend the knees',
              'Grip from below',
              'Straighten the legs',
            ),
          },
        ],
      },
    },
    {
      _id: chapter(2),
      type: 'web-content',
      mainTitle: 'The stock room before you open',
      name: 'Checklist to print',
      webContentUrl: '{media}/documents/stock-room.pdf',
      webContentMetadata: { contentType: 'pdf', xframeOptionsAllowed: true, isSecure: true },
      points: 10,
      quizz: {
        type: 'question-list',
        questions: [
          {
            _id: question(4),
            type: 'image-map',
            title: 'Touch the three dangers in this stock room.',
            icons: picture('storage-room'),
            allowedAttempt: 3,
            choices: [
              {
                value: 1,
                name: 'Box in front of the exit',
                good: true,
                position: STORAGE_ROOM.exit,
              },
              {
                value: 2,
                name: 'Cable across the floor',
                good: true,
                position: STORAGE_ROOM.cable,
              },
              {
                value: 3,
                name: 'Heavy boxes on the top shelf',
                good: true,
                position: STORAGE_ROOM.topShelf,
              },
            ],
            explanation: 'Exit free, floor clear, heavy things low.',
          },
        ],
      },
    },
  ],
};
