/*
 * Defines a lesson whose only chapter hands over to a packaged exercise instead of listing
 * questions of its own. The metadata is written out in full rather than taken from lessonCover.
 */
import { EVERYBODY } from '../groups';
import { sampleId } from '../ids';
import { picture } from '../pictures';
import type { Lesson } from '../types';
import { partsOf } from './make';

/**
 * Only one part needs an id: chapter(1) gets number 5 * 16 + 1 = 81.
 */
const { _id, chapter } = partsOf(5);

/**
 * The '{media}' in the package url is plain text in single quotes, so it stays a marker in this
 * object and is not filled in here.
 */
export const paint: Lesson = {
  _id,
  title: 'Mix the colour that the customer holds up',
  title_i18n: [{ lang: 'fr', value: 'Reproduire la teinte que le client apporte' }],
  lang: 'en',
  summary: 'Try the tinting machine here before you spoil ten litres.',
  level: 'expert',
  type: 'digital',
  status: 'online',
  images: picture('paint'),
  author: { _userId: sampleId('person', 4) },
  category: sampleId('category', 2),
  categories: [sampleId('category', 2)],
  _accessingUserGroupIds: [EVERYBODY],
  rank: 5,
  lastUpdate: '2025-11-12T09:00:00.000Z',
  creationDate: '2025-05-19T09:00:00.000Z',
  maxRetry: 5,
  points: 25,
  nbNotions: 1,
  private: true,
  metrics: { score: 3.9, ratings: 17, view: 96 },
  chapters: [
    {
      _id: chapter(1),
      type: 'scorm-offline',
      mainTitle: 'The tinting machine',
      name: 'Match three colours',
      icons: picture('paint'),
      points: 20,
      scormContent: {
        url: '{media}/packages/mix-paint.zip',
        indexName: 'index.html',
        showControls: true,
        validationThreshold: 0.6,
      },
    },
  ],
};
