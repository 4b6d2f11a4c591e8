/*
 * Builds a lesson of three chapters as one constant when the module loads. The object starts from
 * lessonCover and then writes its own summary and nbNotions over the cover's, so those two lines
 * have to stay below the spread. The helpers from make turn short strings into numbered choices.
 * For picture questions, drawn looks up the name in lower case after choices has taken the
 * asterisk off, so '*Secateurs' asks for 'secateurs'. liveSessions reads the finished _id for two
 * of its sessions.
 */
import { picture } from '../pictures';
import type { Choice, Lesson } from '../types';
import { choices, gap, partsOf, trueOrFalse, words } from './make';
import { lessonCover } from './short';

/**
 * Feeds both lessonCover, which derives the _id, rank, last update and metrics from it, and
 * partsOf, which derives the ids of the chapters and questions. The two calls have to get the same
 * value, or the parts would carry ids from another lesson's range. With 290 the last update falls
 * 290 hours after the base time in lessonCover, the score is (32 + 2030 % 14) / 10 = 3.2, the
 * ratings are 5 + 10 = 15 and the views 20 + 20 = 40.
 */
const NUMBER = 290;
/**
 * The _id is left out because the cover brings it. Questions 1 to 10 get the numbers 18561 to
 * 18570, counted on through the entry quiz and all chapters, since a fresh start per chapter would
 * repeat ids. In question 5 the gaps find their words by tag, not by position: the sentence shows
 * tag 2 first, and its right answer is 'ring the bell', the first label. Question 10 maps good
 * away, so neither survey answer is marked right or wrong.
 */
const { chapter, question } = partsOf(NUMBER);

/** Each choice shows the drawing of its name. */
const drawn = (...names: readonly string[]): readonly Choice[] =>
  choices(...names).map((choice) => ({ ...choice, icons: picture(choice.name?.toLowerCase() ?? '') }));

/** Questions with pictures and a sound, against the clock, with lives, and a survey. */
export const firstSaturday: Lesson = {
  ...lessonCover(NUMBER, { title: 'Your first Saturday', drawing: 'counter', category: 2 }),
  summary: 'The busiest day of the week, in ten questions.',
  nbNotions: 3,
  chapters: [
    {
      _id: chapter(1),
      type: 'standard',
      name: 'Before the doors open',
      content:
        'Look up when the bell rings, and greet within **ten seconds**. Sell protection with every machine.',
      icons: picture('shop'),
      points: 10,
      entryQuizz: {
        type: 'question-list',
        questions: [
          {
            _id: question(1),
            type: 'simple',
            title:
              'You hear this while you fill a shelf. What do you do?\n\n![audio]({media}/sounds/door-bell.wav)',
            icons: picture('shop'),
            choices: choices('Finish the shelf', '*Look up and greet', 'Call a colleague'),
            explanation: 'A customer who was **greeted** will wait for you.',
          },
          {
            _id: question(2),
            type: 'truefalse',
            title: 'A helmet is all that a customer needs with a chainsaw.',
            icons: picture('helmet'),
            choices: trueOrFalse(false),
            explanation: 'Trousers, gloves and boots belong to it as well.',
            explanationIsCompulsory: true,
          },
        ],
      },
      quizz: {
        type: 'question-list',
        questions: [
          {
            _id: question(3),
            type: 'multiple',
            title: 'Which of these have a blade?',
            contentType: 'image',
            choices: drawn('*Secateurs', 'Lamp', 'Keys', '*Chainsaw'),
          },
          {
            _id: question(4),
            type: 'simple',
            title: 'Quick: how soon is a customer greeted?',
            maxDelay: 10_000,
            choices: choices('Within a minute', '*Within ten seconds', 'At the till'),
          },
          {
            _id: question(5),
            type: 'gap-fill',
            title: 'Complete the rule.',
            choices: [],
            gapFill: {
              text: `With more than 2 customers in the queue, ${gap('2')} and open the ${gap('1')} till.`,
              gaps: [words('1', 'second', 'same'), words('2', 'ring the bell', 'work faster', 'apologise')],
            },
          },
        ],
      },
    },
    {
      _id: chapter(2),
      type: 'standard',
      name: 'In the rush',
      content: 'One customer at a time. Walk with them to the shelf, and never leave the till open.',
      icons: picture('counter'),
      points: 10,
      quizz: {
        type: 'life',
        lifeNumber: 3,
        questions: [
          {
            _id: question(6),
            type: 'simple',
            title: 'A customer asks where the plugs are.',
            choices: choices('Point the way', 'Name the aisle', '*Walk along'),
          },
          {
            _id: question(7),
            type: 'truefalse',
            title: 'The till is locked even for a short errand.',
            choices: trueOrFalse(true),
          },
          {
            _id: question(8),
            type: 'simple',
            title: 'What do you wear on the shop floor?',
            contentType: 'image',
            choices: drawn('Helmet', '*Apron'),
          },
        ],
      },
    },
    {
      _id: chapter(3),
      type: 'standard',
      name: 'After closing',
      content: 'Well done. Tell us how it went.',
      icons: picture('keys'),
      points: 10,
      quizz: {
        type: 'survey',
        questions: [
          {
            _id: question(9),
            type: 'simple',
            survey: true,
            title: 'Which hour was the hardest?',
            choices: choices('The first', 'Around noon', 'The last'),
          },
          {
            _id: question(10),
            type: 'truefalse',
            survey: true,
            title: 'I would work another Saturday.',
            choices: trueOrFalse(true).map(({ value, label }) => ({ value, label })),
          },
        ],
      },
    },
  ],
};
