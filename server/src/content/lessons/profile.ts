import { EVERYBODY } from '../groups';
import { sampleId } from '../ids';
import { picture } from '../pictures';
import type { Choice, Lesson } from '../types';
import { partsOf } from './make';

const { _id, chapter, question } = partsOf(6);

const themes = ['Listening', 'Knowledge', 'Closing'].map((name, index) => ({
  _id: `${_id}-theme-${index + 1}`,
  name,
  description: [
    'You let customers finish, and they tell you more.',
    'You know what is on the shelf, and what it is good for.',
    'You help people to decide.',
  ][index],
}));
const axes = [{ _id: `${_id}-axis-1`, name: 'At the counter' }];

/** Each choice speaks for one theme, with more or fewer points. */
const leaning = (
  ...names: readonly (readonly [name: string, theme: number, points: number])[]
): readonly Choice[] =>
  names.map(([name, theme, points], index) => ({
    value: index + 1,
    name,
    diagnosticInfos: [
      {
        _id: `${_id}-info-${name.length}-${index}`,
        _themeId: themes[theme]?._id ?? '',
        _axisId: axes[0]?._id,
        points,
      },
    ],
  }));

export const profile: Lesson = {
  _id,
  title: 'What kind of adviser are you?',
  title_i18n: [{ lang: 'fr', value: 'Quel conseiller êtes-vous ?' }],
  lang: 'en',
  summary: 'Four situations, no marks. At the end you see where you are strong.',
  level: 'Everyone',
  type: 'digital-microlearning',
  status: 'online',
  images: picture('apron'),
  author: { _userId: sampleId('person', 4) },
  category: sampleId('category', 3),
  categories: [sampleId('category', 3)],
  _accessingUserGroupIds: [EVERYBODY],
  rank: 6,
  lastUpdate: '2025-11-14T09:00:00.000Z',
  creationDate: '2025-06-16T09:00:00.000Z',
  maxRetry: 10,
  points: 10,
  nbNotions: 1,
  private: true,
  rankingMode: 'none',
  metrics: { score: 4.7, ratings: 44, view: 260 },
  chapters: [
    {
      _id: chapter(1),
      type: 'standard',
      mainTitle: 'Four customers walk in',
      name: 'Answer as you really would',
      content: 'Nobody but you sees a single answer.',
      icons: picture('counter'),
      quizz: {
        type: 'diagnostic',
        diagnostic: { themes, axes },
        questions: [
          {
            _id: question(1),
            type: 'simple',
            survey: true,
            title: 'A couple argues about a lawn mower. You …',
            choices: leaning(
              ['ask how big the lawn is, and wait', 0, 10],
              ['explain the difference between the two models', 1, 10],
              ['suggest that they try the lighter one outside', 2, 10],
            ),
          },
          {
            _id: question(2),
            type: 'simple',
            survey: true,
            title: 'Somebody wants “something for the roses”.',
            choices: leaning(
              ['“Tell me what they look like.”', 0, 10],
              ['“Feed in March, spray in May.”', 1, 10],
              ['“This one. It works for all roses.”', 2, 5],
            ),
          },
          {
            _id: question(3),
            type: 'simple',
            survey: true,
            title: 'The customer has held the same tap for ten minutes.',
            choices: leaning(
              ['“What is it for?”', 0, 8],
              ['“That one fits half-inch pipes only.”', 1, 8],
              ['“Take it. You can bring it back for thirty days.”', 2, 10],
            ),
          },
          {
            _id: question(4),
            type: 'simple',
            survey: true,
            title: 'You don’t know the answer.',
            choices: leaning(
              ['I ask the customer to show me a photo', 0, 6],
              ['I look it up, and read it aloud', 1, 10],
              ['I fetch the colleague who sells most of them', 2, 6],
            ),
          },
        ],
      },
    },
  ],
};
