/*
 * Describes a lesson in two chapters that uses many of the question types. The first chapter has a
 * quiz at its entry, marked as a positioning quiz, then an infographic, a podcast page and a
 * closing quiz. The second shows scratch cards and ends with a quiz that lists three questions but
 * sets `questionNumber` to 2, with `random` on. Keep that number no higher than the list is long.
 * The lesson stands at rank 2 in the shop floor part of its track, and the track's id has to be
 * the same in both track fields.
 */
import { EVERYBODY } from '../groups';
import { sampleId } from '../ids';
import { picture } from '../pictures';
import { FIRST_WEEKS, FIRST_WEEKS_PARTS } from '../tracks';
import type { Lesson } from '../types';
import { choices, gap, partsOf, words } from './make';

/**
 * Question numbers run through the whole lesson, whichever quiz holds them: 1 at the entry, 2 and
 * 3 at the close of the first chapter, 4 to 6 in the second. A question added in the middle should
 * take the next free number, 7, so that the others keep their ids. Pages are counted on their own.
 */
const { _id, chapter, page, question } = partsOf(2);

/**
 * Each question type states its answer in its own way. On a swipe card, `choice` refers to a
 * `value` in the list above the cards, so the bathroom tile with 0 belongs to "Without" and the
 * brick wall with 1 to "With hammer". In the gap-fill question the names `size` and `depth` tie
 * each gap to its words, and the right word comes first: 10 mm, deeper. The choices for the sale
 * are listed in their right order, and in the other questions an asterisk marks each right choice.
 * Reordering a list can therefore change an answer.
 */
export const drills: Lesson = {
  _id,
  title: 'The right drill for the wall',
  title_i18n: [{ lang: 'fr', value: 'La bonne perceuse pour le bon mur' }],
  lang: 'en',
  langs: ['en', 'fr'],
  summary: 'Three questions tell you which machine and which bit the customer needs.',
  level: 'beginning',
  type: 'digital',
  status: 'online',
  images: picture('drill'),
  author: { _userId: sampleId('person', 4) },
  category: sampleId('category', 7),
  categories: [sampleId('category', 7), sampleId('category', 2)],
  _accessingUserGroupIds: [EVERYBODY],
  _accessingTrackIds: [FIRST_WEEKS],
  _trackOrganization: [{ _trackId: FIRST_WEEKS, _subTrackId: FIRST_WEEKS_PARTS.shopFloor, rank: 2 }],
  rank: 2,
  lastUpdate: '2025-11-05T09:00:00.000Z',
  creationDate: '2025-03-17T09:00:00.000Z',
  maxRetry: 5,
  points: 20,
  nbNotions: 2,
  private: true,
  metrics: { score: 4.2, ratings: 51, view: 340 },
  chapters: [
    {
      _id: chapter(1),
      type: 'infographie',
      mainTitle: 'Know the bit by its tip',
      name: 'Wood, metal, masonry',
      icons: picture('bits'),
      points: 10,
      entryQuizz: {
        type: 'question-list',
        isPositioningQuiz: true,
        questions: [
          {
            _id: question(1),
            type: 'simple',
            title: 'A customer wants to hang a shelf on a brick wall. What do you ask first?',
            choices: choices('*“How heavy is the shelf?”', '“Which colour is the wall?”', '“Cash or card?”'),
          },
        ],
      },
      contentPages: [
        {
          _id: page(1),
          type: 'podcast',
          name: 'Listen: free, sharp, blunt',
          content:
            'Three drills: one runs free, one has a sharp bit, one has a blunt one. You will hear it on the phone too.',
          icons: picture('drill'),
          audio: [
            {
              type: 'generic',
              value: '{media}/sounds/three-drills.wav',
              duration: 33_000,
              coverImages: picture('drill-masonry'),
            },
          ],
        },
      ],
      quizz: {
        type: 'question-list',
        questions: [
          {
            _id: question(2),
            type: 'swipecards',
            title: 'With hammer action or without?',
            choices: [],
            swipeCards: {
              choices: [
                { value: 0, label: 'Without' },
                { value: 1, label: 'With hammer' },
              ],
              cards: [
                { name: 'Brick wall', icons: picture('drill-masonry'), choice: 1 },
                { name: 'Wooden beam', icons: picture('drill'), choice: 0 },
                { name: 'Bathroom tile', choice: 0 },
                { name: 'Concrete ceiling', choice: 1 },
              ],
            },
            explanation:
              'Hammer action shatters tiles and tears wood. Tell the customer to switch it off there.',
          },
          {
            _id: question(3),
            type: 'gap-fill',
            title: 'Complete the advice.',
            choices: [],
            gapFill: {
              text: `For a 10 mm plug, drill a hole of ${gap('size')}, and a little ${gap('depth')} than the plug.`,
              gaps: [words('size', '10 mm', '8 mm', '12 mm'), words('depth', 'deeper', 'shallower')],
            },
            explanation: 'Same width as the plug; the extra depth takes the dust.',
          },
        ],
      },
    },
    {
      _id: chapter(2),
      type: 'scratch-card',
      mainTitle: 'Selling the second battery',
      name: 'Scratch to see what the best advisers say',
      points: 10,
      flashCards: [
        {
          frontContent: { text: '“One battery is enough for me.”', images: picture('drill') },
          backContent: { text: '“For one hole, yes. For a kitchen, the second one charges while you work.”' },
        },
        {
          frontContent: { text: '“The other shop has it cheaper.”', images: picture('counter') },
          backContent: { text: '“Ours comes with bits and three years of repair. Shall I show you?”' },
        },
      ],
      quizz: {
        type: 'question-list',
        random: true,
        questionNumber: 2,
        questions: [
          {
            _id: question(4),
            type: 'order',
            title: 'Put the sale in order.',
            choices: choices(
              'Ask what the customer builds',
              'Show two machines',
              'Let the customer hold one',
              'Add bits and plugs',
            ),
            explanation: 'Nobody buys a drill; people buy a shelf that stays up.',
          },
          {
            _id: question(5),
            type: 'simple',
            title: 'What does “18 V” on a battery tell the customer?',
            choices: choices('*How strong the machine is', 'How long it runs', 'How fast it charges'),
            explanation: 'Volts are strength, ampere-hours are stamina.',
          },
          {
            _id: question(6),
            type: 'multiple',
            title: 'Which ones belong in the starter set?',
            choices: choices('*Wood bits', '*Masonry bits', '*Plugs and screws', 'Cutting discs'),
          },
        ],
      },
    },
  ],
};
