/*
 * Describes a lesson in two chapters: the first teaches and tests, the second asks for an opinion.
 * The questions of the second are marked `survey`, take their choices from `scale` and have no
 * right answer, and that chapter gives no points. The lesson belongs to a track, which is named
 * both in `_accessingTrackIds` and in `_trackOrganization`.
 */
import { EVERYBODY } from '../groups';
import { sampleId } from '../ids';
import { picture } from '../pictures';
import { FIRST_WEEKS, FIRST_WEEKS_PARTS } from '../tracks';
import type { Lesson } from '../types';
import { choices, gap, partsOf, scale, words } from './make';

/**
 * Question numbers run on through the lesson: 1 and 2 in the first chapter, 3 and 4 in the second.
 * Starting again at 1 would pass the same number twice.
 */
const { _id, chapter, question } = partsOf(4);

/**
 * In the gap-fill question, `gap('thanks')` marks the place in the sentence and `words('thanks',
 * …)` brings the words for it, so the two names must be the same. The fitting answer comes first
 * after the name: "Thank you", then "your money". The rank of 3 counts within the track's part for
 * the counter, apart from the lesson's own rank of 4. The first chapter's text is a template
 * literal, and its lines start at the margin because any indent would become part of the Markdown.
 */
export const complaints: Lesson = {
  _id,
  title: '“This broke after two days!”',
  title_i18n: [{ lang: 'fr', value: '« Ça s’est cassé en deux jours ! »' }],
  lang: 'en',
  summary: 'How a complaint ends with a customer who comes back.',
  level: 'intermediary',
  type: 'digital-microlearning',
  status: 'online',
  images: picture('complaint'),
  author: { _userId: sampleId('person', 3) },
  category: sampleId('category', 3),
  categories: [sampleId('category', 3)],
  _accessingUserGroupIds: [EVERYBODY],
  _accessingTrackIds: [FIRST_WEEKS],
  _trackOrganization: [{ _trackId: FIRST_WEEKS, _subTrackId: FIRST_WEEKS_PARTS.counter, rank: 3 }],
  rank: 4,
  lastUpdate: '2025-11-10T09:00:00.000Z',
  creationDate: '2025-04-28T09:00:00.000Z',
  maxRetry: 2,
  points: 15,
  nbNotions: 2,
  private: true,
  metrics: { score: 4.4, ratings: 29, view: 188 },
  chapters: [
    {
      _id: chapter(1),
      type: 'standard',
      mainTitle: 'The first thirty seconds',
      name: 'Listen, thank, solve',
      content: `The door opens, and you can tell by the step.

![audio]({media}/sounds/door-bell.wav)

- **Listen** to the end. Do not look at the till.
- **Thank** the customer for coming back with it.
- **Solve**: exchange, repair or money. The customer chooses, you act.`,
      icons: picture('complaint'),
      points: 10,
      quizz: {
        type: 'question-list',
        questions: [
          {
            _id: question(1),
            type: 'gap-fill',
            title: 'Find the words.',
            choices: [],
            gapFill: {
              text: `“${gap('thanks')} for bringing it back. Would you like a new one or ${gap('offer')}?”`,
              gaps: [
                words('thanks', 'Thank you', 'Sorry', 'No need'),
                words('offer', 'your money', 'a voucher', 'a form'),
              ],
            },
          },
          {
            _id: question(2),
            type: 'simple',
            title: 'The receipt is lost. What now?',
            choices: choices(
              '*Look the purchase up by card or loyalty number',
              'Send the customer home',
              'Call the police',
            ),
            explanation: 'Nine purchases out of ten are found within a minute.',
          },
        ],
      },
    },
    {
      _id: chapter(2),
      type: 'standard',
      mainTitle: 'What do you think?',
      name: 'Help us make this lesson better',
      content: 'Two questions, no wrong answers.',
      quizz: {
        type: 'question-list',
        questions: [
          {
            _id: question(3),
            type: 'satisfaction',
            survey: true,
            title: 'How useful was this lesson at the counter?',
            choices: scale('Not at all', 'A little', 'Useful', 'Very useful', 'I used it today'),
          },
          {
            _id: question(4),
            type: 'evaluation',
            survey: true,
            title: 'How sure do you feel with an angry customer?',
            choices: scale('Lost', 'Unsure', 'All right', 'Sure', 'Bring them on'),
          },
        ],
      },
    },
  ],
};
