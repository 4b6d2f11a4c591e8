/*
 * Defines one longer lesson about opening a shop, written out chapter by chapter instead of from a
 * sketch's text and question. The ids come from helpers bound to the lesson's number, and ask
 * shortens the writing of questions. The finished chapters are handed to shortLesson as overrides,
 * along with their count.
 */
import { choices, partsOf } from '../lessons/make';
import { shortLesson } from '../lessons/short';
import { picture } from '../pictures';
import type { Addition, Chapter, Question } from '../types';

/**
 * The 270 must be the number passed to shortLesson below, as these helpers make the ids of this
 * lesson's parts.
 */
const { chapter, page, question } = partsOf(270);

/**
 * The number becomes the question's id and has to be unique in the whole lesson, not just in a
 * chapter. Entry quizzes and final quizzes share one count: the first chapter uses 1 before its
 * content and 2 and 3 after it, and the second chapter goes on with 4. The answers follow the
 * title, the right one starred.
 */
const ask = (number: number, title: string, ...names: readonly string[]): Question => ({
  _id: question(number),
  type: 'simple',
  title,
  choices: choices(...names),
});

/**
 * The differences between the chapters are what the lesson is there to show, so keep them when
 * editing. The first has everything, including pages, an entry quizz and a final quizz with three
 * lives. The second consists of an entry quizz alone, with no content, picture or points. The
 * third has text but nothing to answer, the fourth a quizz without lives, and the fifth neither
 * description nor picture. Blank lines inside the template strings separate paragraphs, so they
 * belong to the content.
 */
const chapters: readonly Chapter[] = [
  {
    _id: chapter(1),
    type: 'standard',
    mainTitle: 'Before you unlock',
    description: 'A look around the building tells you whether it is safe to go in.',
    name: 'Walk round first',
    content: `Come ten minutes early and walk once round the building.

- Are the **doors and windows** as you left them?
- Is the gate of the garden yard shut?
- Is anybody waiting whom you don't know?`,
    icons: picture('shop'),
    points: 10,
    contentPages: [
      {
        _id: page(1),
        type: 'standard',
        name: 'Never alone',
        content: 'Two people open the shop. One goes in, the other waits outside until the lights are on.',
        icons: picture('keys'),
      },
      {
        _id: page(2),
        type: 'standard',
        name: 'If something is wrong',
        content: 'A forced door or broken glass: **stay outside**, touch nothing and ring the police.',
        icons: picture('helmet'),
      },
    ],
    entryQuizz: {
      type: 'question-list',
      questions: [ask(1, 'How many people does it take to open?', 'One', '*Two', 'The whole shift')],
    },
    quizz: {
      type: 'question-list',
      lifeNumber: 3,
      questions: [
        ask(2, 'The back door has been forced. What now?', 'Look inside', '*Stay out and ring the police'),
        ask(3, 'When does the second person come in?', 'At once', '*When the lights are on'),
      ],
    },
  },
  {
    _id: chapter(2),
    type: 'standard',
    mainTitle: 'The alarm',
    name: 'The alarm',
    description: 'One question to see whether you know the panel.',
    entryQuizz: {
      type: 'question-list',
      questions: [ask(4, 'Whose code do you type at the panel?', '*My own', 'The manager’s')],
    },
  },
  {
    _id: chapter(3),
    type: 'standard',
    mainTitle: 'The first round',
    name: 'Lights, exits, floors',
    content: `Switch the lights on from the back to the front, and walk every aisle once.

Unlock each **emergency exit** and push it open: a delivery may have been left against it in the night.

Wipe up what has dripped from the plant tables, and put the yellow sign out until the floor is dry.

Pallets that the night shift has left go back to the stock room before the first customer can fall over them.`,
    icons: picture('lamp'),
    points: 5,
  },
  {
    _id: chapter(4),
    type: 'standard',
    mainTitle: 'Counting the float',
    description: 'Each till begins the day with the same amount. Count it where nobody can watch, and sign.',
    name: 'Count, sign, lock',
    content:
      'Count the float in the office, never at the till. A difference goes into the book before you open.',
    icons: picture('counter'),
    points: 5,
    quizz: {
      type: 'question-list',
      questions: [ask(5, 'Where do you count the float?', 'At the till', '*In the office')],
    },
  },
  {
    _id: chapter(5),
    type: 'standard',
    mainTitle: 'Doors open',
    name: 'On the minute',
    content: 'Open on the minute, and greet whoever has waited. They are the keenest customers of the day.',
    points: 5,
    quizz: {
      type: 'question-list',
      questions: [ask(6, 'Somebody knocks five minutes early. You …', '*wave and open on time', 'look away')],
    },
  },
];

/** Chapters of every make: with and without description, picture, pages, quizzes and lives. */
export const openingTheShop = shortLesson(
  270,
  { title: 'Unlocking the doors', drawing: 'keys', category: 3, text: '', question: [''] },
  { summary: 'From the car park to the first customer.', nbNotions: chapters.length, chapters },
);

/**
 * Adds the lesson on its own: neither a track nor a category comes with it.
 */
export const opening: Addition = { lessons: [openingTheShop] };
