/*
 * Builds a survey that spreads points over three themes instead of marking answers right or wrong.
 * The themes and the axis get ids derived from the lesson's, situation ties the choices to them,
 * and the same objects are then listed in the quiz's diagnostic block, so the references match.
 * These constants have to stand above profile, because its situation calls run while the module
 * loads.
 */
import { EVERYBODY } from '../groups';
import { sampleId } from '../ids';
import { picture } from '../pictures';
import type { Lesson, Question } from '../types';
import { partsOf } from './make';

/**
 * Lesson 6 gives the four situations the question numbers 385 to 388. The _id also serves as a
 * prefix for the ids of themes, axis and diagnostic infos.
 */
const { _id, chapter, question } = partsOf(6);

/**
 * The order carries meaning: the first choice of a situation scores for the first theme, and so
 * on. Swapping two themes would shift the points of all situations. A fourth choice needs a fourth
 * theme, since themes[3]._id would throw on load. For example, the third choice of situation 2
 * becomes info 2-3 and gives 5 points to theme 3, 'Closing'.
 */
const themes = [
  { name: 'Listening', description: 'You let customers finish, and they tell you more.' },
  { name: 'Knowledge', description: 'You know what is on the shelf, and what it is good for.' },
  { name: 'Closing', description: 'You help people to decide.' },
].map((theme, index) => ({ _id: `${_id}-theme-${index + 1}`, ...theme }));
/**
 * The only axis, shared by all the choices.
 */
const axis = { _id: `${_id}-axis-1`, name: 'At the counter' };

/** Each choice speaks for the theme of its place, with more or fewer points. */
const situation = (
  number: number,
  title: string,
  ...choices: readonly (readonly [name: string, points: number])[]
): Question => ({
  _id: question(number),
  type: 'simple',
  survey: true,
  title,
  choices: choices.map(([name, points], index) => ({
    value: index + 1,
    name,
    diagnosticInfos: [
      { _id: `${_id}-info-${number}-${index + 1}`, _themeId: themes[index]._id, _axisId: axis._id, points },
    ],
  })),
});

/**
 * Over the four situations the points on offer add up to 34 for the first theme, 38 for the second
 * and 31 for the third.
 */
export const profile: Lesson = {
  _id,
  title: 'What kind of adviser are you?',
  title_i18n: [{ lang: 'fr', value: 'Quel conseiller êtes-vous ?' }],
  lang: 'en',
  summary: 'Four situations, no marks. At the end you see where you are strong.',
  level: 'intermediary',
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
        diagnostic: { themes, axes: [axis] },
        questions: [
          situation(
            1,
            'A couple argues about a lawn mower. You …',
            ['ask how big the lawn is, and wait', 10],
            ['explain the difference between the two models', 10],
            ['suggest that they try the lighter one outside', 10],
          ),
          situation(
            2,
            'Somebody wants “something for the roses”.',
            ['“Tell me what they look like.”', 10],
            ['“Feed in March, spray in May.”', 10],
            ['“This one. It works for all roses.”', 5],
          ),
          situation(
            3,
            'The customer has held the same tap for ten minutes.',
            ['“What is it for?”', 8],
            ['“That one fits half-inch pipes only.”', 8],
            ['“Take it. You can bring it back for thirty days.”', 10],
          ),
          situation(
            4,
            'You don’t know the answer.',
            ['I ask the customer to show me a photo', 6],
            ['I look it up, and read it aloud', 10],
            ['I fetch the colleague who sells most of them', 6],
          ),
        ],
      },
    },
  ],
};
