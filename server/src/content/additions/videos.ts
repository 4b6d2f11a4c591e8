/*
 * Builds one lesson whose chapter opens with a film and goes on to five pages, each with its video
 * from another kind of source. Times are written in seconds, and the helpers from `films` turn
 * them into milliseconds. On the last page the cuts last 3, 3, 4 and 2 seconds, so the held
 * picture fills 3000 to 6000 and the roses 6000 to 10000. The text from 7 to 10 counts on that
 * joined timeline, not in a source film, and so lies over the roses. Whoever changes the length of
 * an earlier cut has to move it too.
 */
import { cutTogether, filmUrl, overlays } from '../films';
import { partsOf } from '../lessons/make';
import { lessonCover } from '../lessons/short';
import { picture } from '../pictures';
import type { Addition, Lesson } from '../types';

/**
 * The same number goes to `lessonCover` below, so change both together.
 */
const { chapter, page } = partsOf(350);

/**
 * Width over height, about 1.78. The film held upright has the inverse, 9 / 16.
 */
const WIDE = 16 / 9;

/**
 * Start and end second, layout, text. The fourth entry becomes `ctext3` from 10000 to 15000. No
 * two spans overlap, and the last ends at 33 seconds, before the film does at 35.9.
 */
const ON_THE_ROUND = overlays(
  [0, 3, 'gradient-bottom', 'A round of the shop, in half a minute'],
  [3, 6, 'simple-bottom', 'The keys stay with whoever opens'],
  [6, 9, 'simple-top', 'Look up: does every lamp work?'],
  [10, 15, 'left-with-box', 'Counter first, then the delivery'],
  [18, 24, 'box-with-bars', 'Paint and tools are in aisle 4'],
  [25, 33, 'surrounded-text', 'Plants are watered\nbefore nine'],
);

/** One page for each kind of video. */
export const films: Lesson = {
  ...lessonCover(350, { title: 'Films from the shop floor', drawing: 'counter', category: 4 }),
  summary: 'Six short films that colleagues made.',
  chapters: [
    {
      _id: chapter(1),
      type: 'video',
      mainTitle: 'Six films',
      name: 'A round of the shop',
      icons: picture('shop'),
      content: 'Walk this way **every morning**, before the doors open. It takes longer on foot.',
      points: 10,
      video: [
        {
          type: 'generic',
          value: filmUrl('round-the-shop'),
          ratio: WIDE,
          videoMetaData: { duration: 36, overlays: ON_THE_ROUND },
        },
      ],
      contentPages: [
        {
          _id: page(1),
          type: 'video',
          name: 'Watering seedlings',
          content: 'Filmed with a phone, held upright.',
          video: [
            {
              type: 'generic',
              value: filmUrl('water-seedlings'),
              ratio: 9 / 16,
              videoMetaData: { duration: 6 },
            },
          ],
        },
        {
          _id: page(2),
          type: 'video',
          name: 'For staff only',
          content: 'This film is only shown to who is logged in.',
          video: [{ type: 'libcast', value: '{media}/hosted/lift-a-box.mp4' }],
        },
        {
          _id: page(3),
          type: 'video',
          name: 'From our grower',
          video: [{ type: 'youtube', value: 'prune-a-rose', ratio: WIDE }],
        },
        {
          _id: page(4),
          type: 'video',
          name: 'From our carrier',
          video: [{ type: 'vimeo', value: 'lift-a-box' }],
        },
        {
          _id: page(5),
          type: 'video',
          name: 'A morning, cut short',
          content: 'Ruth cut this together from two films.',
          video: [
            {
              type: 'generic',
              ratio: WIDE,
              videoMetaData: cutTogether(
                [
                  { film: 'lift-a-box', from: 3, to: 6 },
                  { film: 'lift-a-box', at: 5, hold: 3, insert: 'Boxes done. Now the roses.' },
                  { film: 'prune-a-rose', from: 3, to: 7 },
                  { film: 'lift-a-box', from: 9, to: 11 },
                ],
                overlays([7, 10, 'simple-top', 'Eleven o’clock, outdoors']),
              ),
            },
          ],
        },
      ],
    },
  ],
};

export const videos: Addition = { lessons: [films] };
