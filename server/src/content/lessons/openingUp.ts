/*
 * Builds a lesson of one chapter whose five questions are sorted, ordered, touched or rated
 * instead of picked from a plain list. The cover comes from lessonCover, and the summary below it
 * replaces the general one. Lists whose sequence matters go through choices, and ratings go
 * through scale, which sets no good at all, so the two survey questions have no right answer.
 * liveSessions takes the _id from here for its sessions.
 */
import { picture, STORAGE_ROOM } from '../pictures';
import type { Lesson } from '../types';
import { choices, partsOf, scale } from './make';
import { lessonCover } from './short';

/**
 * Has to reach lessonCover and partsOf alike, so that the lesson and its parts share one range of
 * ids. With 300 the rank is 300, the score (32 + 2100 % 14) / 10 = 3.2, the ratings 5 + 0 = 5 and
 * the views 20 + 40 = 60.
 */
const NUMBER = 300;
/**
 * The single chapter gets number 300 * 16 + 1 = 4801 and the questions 19201 to 19205. In question
 * 2 the order of the ten lines is the answer, because choices numbers them 1 to 10 as they stand.
 */
const { chapter, question } = partsOf(NUMBER);

/**
 * Links a card to its pile: the card's choice has to equal the value of one entry in
 * swipeCards.choices. Zero is a real pile here, so code that reads a card must compare with
 * undefined rather than test for a truthy value.
 */
const GARDEN = 0;
/**
 * Five of the ten cards carry this value and five carry GARDEN.
 */
const HARDWARE = 1;

/** Questions that are answered by dragging, swiping and touching. */
export const openingUp: Lesson = {
  ...lessonCover(NUMBER, { title: 'Opening up, step by step', drawing: 'keys', category: 2 }),
  summary: 'From the alarm to the first customer.',
  chapters: [
    {
      _id: chapter(1),
      type: 'standard',
      name: 'The first half hour',
      content:
        'Work from the back door to the front door: first the stock room, then the delivery, then the till.',
      icons: picture('delivery'),
      points: 10,
      quizz: {
        type: 'question-list',
        questions: [
          {
            _id: question(1),
            type: 'swipecards',
            title: 'Where does the delivery go?',
            choices: [],
            swipeCards: {
              choices: [
                { value: GARDEN, label: 'Garden' },
                { value: HARDWARE, label: 'Hardware' },
              ],
              cards: [
                { name: 'Roses', contentType: 'image', icons: picture('rose'), choice: GARDEN },
                { name: 'Wood glue', choice: HARDWARE },
                { name: 'Drills', contentType: 'image', icons: picture('drill'), choice: HARDWARE },
                { name: 'Lawn seed', choice: GARDEN },
                { name: 'Hinges', choice: HARDWARE },
                { name: 'Seedlings', contentType: 'image', icons: picture('seedling'), choice: GARDEN },
                { name: 'Bark mulch', choice: GARDEN },
                { name: 'Lamps', contentType: 'image', icons: picture('lamp'), choice: HARDWARE },
                { name: 'Tulip bulbs', choice: GARDEN },
                { name: 'Sandpaper', choice: HARDWARE },
              ],
            },
          },
          {
            _id: question(2),
            type: 'order',
            title: 'Put the morning in order.',
            choices: choices(
              'Unlock the back door',
              'Switch off the alarm',
              'Turn on the lights',
              'Check the stock room',
              'Take in the delivery',
              'Fill the shelves',
              'Count the till',
              'Raise the shutters',
              'Unlock the front door',
              'Greet the first customer',
            ),
            explanation: 'From the back door to the front door.',
          },
          {
            _id: question(3),
            type: 'image-map',
            title: 'Which two things do you put right before the delivery comes?',
            icons: picture('storage-room'),
            allowedAttempt: 6,
            choices: [
              {
                value: 1,
                name: 'Box in front of the exit',
                good: true,
                position: STORAGE_ROOM.exit,
              },
              {
                value: 2,
                name: 'Cable across the floor',
                good: true,
                position: STORAGE_ROOM.cable,
              },
              {
                value: 3,
                name: 'The top shelf can wait',
                good: false,
                position: STORAGE_ROOM.topShelf,
              },
            ],
          },
          {
            _id: question(4),
            type: 'satisfaction',
            survey: true,
            title: 'How do you like the early shift?',
            choices: scale('It will do', 'I like it', 'I love it'),
          },
          {
            _id: question(5),
            type: 'evaluation',
            survey: true,
            title: 'Could you open up tomorrow?',
            choices: scale('Not yet', 'With a colleague', 'With the list', 'In my sleep'),
          },
        ],
      },
    },
  ],
};
