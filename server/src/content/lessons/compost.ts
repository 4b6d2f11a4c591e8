/*
 * Describes a lesson that opens by completion of another one. `activationCondition` names the
 * lesson on roses by its imported id, so the link holds even if that id changes. The id is read
 * while this module loads, so the roses module must not import this one back: in such a circle the
 * constant could be read before it is set. The quiz has one question on order and one with several
 * right answers.
 */
import { EVERYBODY, GARDEN } from '../groups';
import { sampleId } from '../ids';
import { picture } from '../pictures';
import { GARDEN_YEAR } from '../tracks';
import type { Lesson } from '../types';
import { choices, partsOf } from './make';
import { roses } from './roses';

/**
 * The question on order has no asterisks: its choices are listed from the ground up, twigs first.
 * The second question marks both pieces of good advice with one.
 */
const { _id, chapter, question } = partsOf(7);

/** Opens for those who have finished the roses. */
export const compost: Lesson = {
  _id,
  title: 'Compost that does not smell',
  title_i18n: [{ lang: 'fr', value: 'Un compost qui ne sent pas' }],
  lang: 'en',
  summary: 'Air, water, and a bit of cardboard: what to sell with a composter.',
  level: 'beginning',
  type: 'digital-microlearning',
  status: 'online',
  images: picture('compost'),
  author: { _userId: sampleId('person', 2) },
  category: sampleId('category', 5),
  categories: [sampleId('category', 5), sampleId('category', 1)],
  _accessingUserGroupIds: [EVERYBODY, GARDEN],
  _accessingTrackIds: [GARDEN_YEAR],
  _trackOrganization: [{ _trackId: GARDEN_YEAR, rank: 2 }],
  activationMode: 'completion',
  activationCondition: { completion: { capsules: [{ _id: roses._id }] } },
  rank: 7,
  lastUpdate: '2025-11-17T09:00:00.000Z',
  creationDate: '2025-07-07T09:00:00.000Z',
  maxRetry: 3,
  points: 15,
  nbNotions: 1,
  private: true,
  metrics: { score: 4.1, ratings: 22, view: 131 },
  chapters: [
    {
      _id: chapter(1),
      type: 'infographie',
      mainTitle: 'Five layers',
      name: 'A heap that stays warm',
      icons: picture('compost-layers'),
      points: 10,
      quizz: {
        type: 'question-list',
        questions: [
          {
            _id: question(1),
            type: 'order',
            title: 'Build the heap from the ground up.',
            choices: choices('Twigs', 'Grass', 'Torn cardboard', 'Kitchen scraps'),
            explanation: 'Twigs let air in from below; cardboard drinks the water of the scraps.',
          },
          {
            _id: question(2),
            type: 'multiple',
            title: '“It smells.” What do you advise?',
            choices: choices('*Turn it', '*Add cardboard', 'Add water', 'Close it tightly'),
          },
        ],
      },
    },
  ],
};
