/*
 * Describes one on-site lesson with a single chapter and a one-question quiz. `activationMode` is
 * `code`, and the two entries in `barcodes`, a QR code and a barcode, hold the values that go with
 * it. The asterisk stands before the answer that the chapter's text gives, five metres, so text
 * and choices have to change together. `nbNotions` is typed by hand and matches the one chapter.
 */
import { EVERYBODY } from '../groups';
import { sampleId } from '../ids';
import { picture } from '../pictures';
import type { Lesson } from '../types';
import { choices, partsOf } from './make';

/**
 * `_id` becomes the lesson's own id, while `chapter` and `question` make those of its parts from
 * numbers counted separately.
 */
const { _id, chapter, question } = partsOf(8);

/** A day in the training yard: the trainer's code opens it. */
export const chainsaw: Lesson = {
  _id,
  title: 'Chainsaw day in the yard',
  title_i18n: [{ lang: 'fr', value: 'Journée tronçonneuse dans la cour' }],
  lang: 'en',
  summary: 'Bring firm shoes. Ivo hands out the code when everybody wears a helmet.',
  level: 'expert',
  type: 'onsite',
  status: 'online',
  images: picture('chainsaw'),
  author: { _userId: sampleId('person', 4) },
  category: sampleId('category', 4),
  categories: [sampleId('category', 4), sampleId('category', 2)],
  _accessingUserGroupIds: [EVERYBODY],
  activationMode: 'code',
  barcodes: [
    { barCodeType: 'qr', value: 'ORLANTA-YARD-2025' },
    { barCodeType: 'barcode', value: '4006381333931' },
  ],
  rank: 8,
  lastUpdate: '2025-11-19T09:00:00.000Z',
  creationDate: '2025-08-25T09:00:00.000Z',
  duration: 21_600,
  points: 50,
  nbNotions: 1,
  private: true,
  metrics: { score: 4.9, ratings: 12, view: 40 },
  chapters: [
    {
      _id: chapter(1),
      type: 'standard',
      mainTitle: 'Before you start the engine',
      name: 'Three checks',
      content: '1. Chain brake on.\n2. Nobody within five metres.\n3. Both hands, both feet, no ladder.',
      icons: picture('chainsaw'),
      points: 10,
      quizz: {
        type: 'question-list',
        questions: [
          {
            _id: question(1),
            type: 'simple',
            title: 'How far away must everybody else stand?',
            choices: choices('One metre', '*Five metres', 'It depends on the saw'),
          },
        ],
      },
    },
  ],
};
