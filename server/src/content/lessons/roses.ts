/*
 * Defines a complete lesson by hand, in English with French beside it. The plain fields hold the
 * English text, and a field with a translation has a twin ending in _i18n, whose entries name
 * their language; a change to the English wording usually calls for one in the twin. The first
 * chapter leads from text through a slideshow and a film to a quiz, the second from flash cards to
 * another quiz. As in the other lessons, ids come from partsOf and pictures are looked up by the
 * name of a drawing.
 */
import { EVERYBODY } from '../groups';
import { sampleId } from '../ids';
import { picture } from '../pictures';
import { GARDEN_YEAR } from '../tracks';
import type { Lesson } from '../types';
import { choices, partsOf, trueOrFalse } from './make';

/**
 * Lesson 1 numbers its chapters 17 and 18, and its content pages 17 and 18 as well; only the kind
 * passed to sampleId tells them apart. The questions get 65 to 68 and count on from the first
 * chapter to the second, because starting again at 1 would repeat an id. The ranges have limits: a
 * seventeenth chapter or page would get 1 * 16 + 17 = 33, which is the first one of lesson 2, and
 * a sixty-fifth question would run into the next lesson in the same way.
 */
const { _id, chapter, page, question } = partsOf(1);

/**
 * The long texts are template literals, so their line breaks and leading spaces are part of the
 * content; indenting them to fit the code would change the Markdown. Question 2 writes its choices
 * out because choices() adds no icons, so value and good have to be kept right by hand there. In
 * question 4 the asterisks mark values 1, 2 and 4 as good, which is why its type is 'multiple'.
 * The main category, 6, appears again as the first entry of categories, and GARDEN_YEAR stands
 * both in the list of tracks and in the organization.
 */
export const roses: Lesson = {
  _id,
  title: 'Cutting roses back in March',
  title_i18n: [{ lang: 'fr', value: 'Tailler les rosiers en mars' }],
  lang: 'en',
  langs: ['en', 'fr'],
  summary: 'Customers ask one thing in spring: where do I cut? Ten minutes, and you can show them.',
  level: 'beginning',
  type: 'digital-microlearning',
  status: 'online',
  mediaTags: ['video'],
  images: picture('rose'),
  author: { _userId: sampleId('person', 4) },
  category: sampleId('category', 6),
  categories: [sampleId('category', 6), sampleId('category', 1)],
  _accessingUserGroupIds: [EVERYBODY],
  _accessingTrackIds: [GARDEN_YEAR],
  _trackOrganization: [{ _trackId: GARDEN_YEAR, rank: 1 }],
  rank: 1,
  featuredDate: '2099-01-01T00:00:00.000Z',
  lastUpdate: '2025-11-03T09:00:00.000Z',
  creationDate: '2025-02-10T09:00:00.000Z',
  maxRetry: 3,
  points: 20,
  nbNotions: 2,
  private: true,
  metrics: { score: 4.6, ratings: 38, view: 212 },
  chapters: [
    {
      _id: chapter(1),
      type: 'standard',
      mainTitle: 'When and where to cut',
      mainTitle_i18n: [{ lang: 'fr', value: 'Quand et où couper' }],
      name: 'When the forsythia blooms',
      name_i18n: [{ lang: 'fr', value: 'Quand le forsythia fleurit' }],
      content: `Cut roses back **when the forsythia blooms**: the hard frosts are over and the buds begin to swell.

1. Take out dead, black and crossing branches.
2. Shorten the others to **three to five buds**.
3. Cut **a finger above a bud that looks outwards**, sloping away from it.

> Ask the customer which rose it is: climbers keep their long branches.`,
      content_i18n: [
        {
          lang: 'fr',
          value: `Taillez les rosiers **quand le forsythia fleurit** : les fortes gelées sont passées.

1. Enlevez le bois mort et les branches qui se croisent.
2. Raccourcissez les autres à **trois à cinq yeux**.
3. Coupez **un doigt au-dessus d'un œil tourné vers l'extérieur**, en biais.`,
        },
      ],
      icons: picture('rose'),
      points: 10,
      contentPages: [
        {
          _id: page(1),
          type: 'slideshow',
          name: 'Two cuts, one right',
          slideshow: [
            { value: 'Right: a sloping cut, a finger above the bud.', icons: picture('rose-cut-right') },
            { value: 'Too high: the stump dries out and lets rot in.', icons: picture('rose-cut-high') },
            {
              value: 'Bypass secateurs cut clean; wipe them between two bushes.',
              icons: picture('secateurs'),
            },
          ],
        },
        {
          _id: page(2),
          type: 'video',
          name: 'The cut, in twelve seconds',
          video: [
            {
              type: 'generic',
              value: '{media}/films/prune-a-rose.mp4',
              ratio: 16 / 9,
              videoMetaData: { duration: 12 },
            },
          ],
        },
      ],
      quizz: {
        type: 'question-list',
        questions: [
          {
            _id: question(1),
            type: 'simple',
            title: 'Where do you cut a bush rose?',
            title_i18n: [{ lang: 'fr', value: 'Où coupe-t-on un rosier buisson ?' }],
            choices: choices(
              '*A finger above a bud that looks outwards',
              'Right through the bud',
              'Half-way between two buds',
            ),
            explanation:
              'The new branch grows the way the bud looks: outwards, where there is light and air.',
          },
          {
            _id: question(2),
            type: 'simple',
            contentType: 'image',
            title: 'Which cut would you show to a customer?',
            choices: [
              { value: 1, name: 'Sloping, close to the bud', icons: picture('rose-cut-right'), good: true },
              { value: 2, name: 'Straight, far above the bud', icons: picture('rose-cut-high'), good: false },
            ],
            explanation: 'Rain runs off a sloping cut, away from the bud.',
          },
        ],
      },
    },
    {
      _id: chapter(2),
      type: 'flashCards',
      mainTitle: 'What customers ask',
      mainTitle_i18n: [{ lang: 'fr', value: 'Les questions des clients' }],
      name: 'Turn the cards',
      iconsPreview: picture('secateurs'),
      points: 10,
      flashCards: [
        {
          frontContent: { text: '“Can I still cut in May?”', images: picture('seedling') },
          backContent: { text: 'Yes, lightly. It will bloom later, but it will bloom.' },
        },
        {
          frontContent: { text: '“My rose has black spots.”' },
          backContent: { text: 'Pick up every fallen leaf and bin it. Never put it on the compost.' },
        },
        {
          frontContent: { text: '“Which secateurs should I take?”', images: picture('secateurs') },
          backContent: { text: 'Bypass blades for living wood, anvil blades for dead wood.' },
        },
      ],
      quizz: {
        type: 'question-list',
        questions: [
          {
            _id: question(3),
            type: 'truefalse',
            title: 'Leaves with black spots belong on the compost.',
            choices: trueOrFalse(false),
            explanation: 'The fungus survives the winter there and comes back in spring.',
            explanationIsCompulsory: true,
          },
          {
            _id: question(4),
            type: 'multiple',
            title: 'What do you put beside the secateurs on the counter?',
            choices: choices('*Gloves', '*A cloth and spirit for the blades', 'Weedkiller', '*Rose feed'),
            explanation:
              'Clean blades, whole hands, a fed rose: three things that the customer needs anyway.',
            maxDelay: 30_000,
          },
        ],
      },
    },
  ],
};
