/*
 * Puts together four lessons that differ in how they start and end, and the runs of `theo` at one
 * of them and at three lessons from elsewhere. `positioning` makes chapters that open with an
 * entry quiz; `selfEvaluation` makes diagnostic quizzes, which `honestChapter` wraps in a chapter.
 * Ids come from the lesson number given to `partsOf`, while the cover gets that number separately,
 * so for each lesson the same number has to be passed in every place.
 */
import { firstSaturday } from '../lessons/firstSaturday';
import { choices, partsOf } from '../lessons/make';
import { openingUp } from '../lessons/openingUp';
import { profile } from '../lessons/profile';
import { lessonCover } from '../lessons/short';
import { theo } from '../people';
import { picture } from '../pictures';
import { attempts } from '../runs';
import type { Addition, Chapter, Lesson, Quiz } from '../types';

/**
 * The number has to equal the one given to `lessonCover` for this lesson, so that its chapter and
 * questions get ids that belong to it.
 */
const keyMachineParts = partsOf(310);

/** Opened by the code on the machine itself. One of its questions is drawn. */
export const keyMachine: Lesson = {
  ...lessonCover(310, { title: 'The key-cutting machine', drawing: 'keys', category: 2 }),
  summary: 'To be done in front of the machine, whose sticker has the code.',
  activationMode: 'code',
  barcodes: [{ barCodeType: 'qr', value: 'ORLANTA-KEYS' }],
  chapters: [
    {
      _id: keyMachineParts.chapter(1),
      type: 'standard',
      name: 'The key-cutting machine',
      content: 'Clamp the original on the left, the blank on the right, and keep the guard down.',
      icons: picture('keys'),
      points: 5,
      quizz: {
        type: 'question-list',
        random: true,
        questionNumber: 1,
        questions: [
          {
            _id: keyMachineParts.question(1),
            type: 'simple',
            title: 'Where does the blank go?',
            choices: choices('On the left', '*On the right'),
          },
          {
            _id: keyMachineParts.question(2),
            type: 'simple',
            title: 'Where is the guard while the machine runs?',
            choices: choices('*Down', 'Up'),
          },
        ],
      },
    },
  ],
};

/**
 * Makes a chapter with one entry question. `number` serves for the chapter's id and the question's
 * alike, so it must differ between the chapters of the lesson. The remaining arguments are the
 * choices, with an asterisk before the right one.
 */
function positioning(
  number: number,
  name: string,
  content: string,
  title: string,
  ...names: string[]
): Chapter {
  // The lesson number is fixed, so these chapters fit into `returns` alone.
  const { chapter, question } = partsOf(311);
  // The list is built apart from the `Chapter` type, so without `as const` the type would widen to
  // string and no longer fit.
  const questions = [{ _id: question(number), type: 'simple' as const, title, choices: choices(...names) }];
  // The questions go into `entryQuizz`, not `quizz`, which is what makes them come before the
  // page.
  return {
    _id: chapter(number),
    type: 'standard',
    name,
    content,
    icons: picture('counter'),
    entryQuizz: { type: 'question-list', isPositioningQuiz: true, questions },
  };
}

/** Whoever passes a chapter's entry quiz may skip its page; there are no end quizzes. */
export const returns: Lesson = {
  ...lessonCover(311, { title: 'Taking goods back', drawing: 'counter', category: 3 }),
  summary: 'You may know this already. Show it, and skip what you know.',
  nbNotions: 2,
  chapters: [
    positioning(
      1,
      'With a receipt',
      'Within thirty days the money goes back the way it came.',
      'For how long do we take goods back?',
      'Fourteen days',
      '*Thirty days',
    ),
    positioning(
      2,
      'Without a receipt',
      'Look the purchase up by the customer card; failing that, give a voucher.',
      'No receipt and no card. The customer gets …',
      '*a voucher',
      'cash',
    ),
  ],
};

/**
 * The position of a word is its step: it picks the column in `WEIGHTS`, and the choice's value is
 * the step plus one. A fifth word needs a fifth number in each row, or its points would be
 * undefined.
 */
const SCALE = ['Never', 'Sometimes', 'Mostly', 'Always'];

/** The points for each step of the scale; themes and axes take turns at them. */
const WEIGHTS = [
  [1, 2, 4, 5],
  [1, 3, 5, 5],
  [0, 1, 2, 5],
];

/**
 * Read by position: the name and description go to the theme, the statement becomes the title of
 * its question.
 */
type Theme = readonly [name: string, statement: string, description?: string];

/** A statement for each theme: the more one agrees, the more points. */
function selfEvaluation(
  lesson: number,
  part: number,
  axisNames: readonly string[],
  sketches: readonly Theme[],
): Quiz {
  const { _id, question } = partsOf(lesson);
  // The part keeps apart several quizzes of one lesson. Lesson 312 has two, both with an axis
  // called Habits; their ids end in `axis-1-1` and `axis-2-1` and would be the same without it.
  const idOf = (kind: string, index: number) => `${_id}-${kind}-${part}-${index + 1}`;
  const axes = axisNames.map((name, index) => ({ _id: idOf('axis', index), name }));
  // Without a description the key is left out altogether, since spreading undefined adds nothing.
  // Punctuality is such a theme.
  const themes = sketches.map(([name, , description], index) => ({
    _id: idOf('theme', index),
    name,
    ...(description && { description }),
  }));
  // Question numbers start at five times the part: part 1 has 5 to 9, part 2 starts at 10. A sixth
  // theme in part 1 would therefore take the number of the first in part 2. Each choice gives
  // points on each axis, and the row of weights is theme plus axis, modulo three. For the second
  // theme, 'Mostly' gives 5 points on the first axis (row 1) and 2 on the second (row 2).
  const questions = sketches.map(([, title], theme) => ({
    _id: question(part * 5 + theme),
    type: 'simple' as const,
    survey: true,
    title,
    choices: SCALE.map((name, step) => ({
      value: step + 1,
      name,
      diagnosticInfos: axes.map((axis, place) => ({
        _id: `${idOf('info', theme)}-${step}-${place}`,
        _themeId: themes[theme]._id,
        _axisId: axis._id,
        points: WEIGHTS[(theme + place) % WEIGHTS.length][step],
      })),
    })),
  }));
  // Choices carry just the ids of themes and axes; their names stand in `diagnostic`, so both must
  // come from the same call.
  return { type: 'diagnostic', diagnostic: { themes, axes }, questions };
}

/**
 * `number` is the chapter's place in the lesson; the calls pass the same number as `part` to
 * `selfEvaluation`, which keeps the ids of chapter and quiz in step.
 */
const honestChapter = (lesson: number, number: number, name: string, quizz: Quiz): Chapter => ({
  _id: partsOf(lesson).chapter(number),
  type: 'standard',
  name,
  content: 'There are no marks. Think of last week, and answer as it really was.',
  icons: picture('apron'),
  quizz,
});

/** Two self-evaluations: the finish screen opens on their common chart. */
export const safeAndTidy: Lesson = {
  ...lessonCover(312, { title: 'How safe is your aisle?', drawing: 'helmet', category: 4 }),
  summary: 'Four statements about your own corner of the shop.',
  nbNotions: 2,
  rankingMode: 'none',
  chapters: [
    honestChapter(
      312,
      1,
      'On the floor',
      selfEvaluation(
        312,
        1,
        ['Habits'],
        [
          ['Spills', 'I wipe up what is spilt at once.', 'Most falls begin with a puddle.'],
          ['Free ways', 'I keep pallets out of the aisle.', 'A trolley and a pram must pass each other.'],
        ],
      ),
    ),
    honestChapter(
      312,
      2,
      'On the shelf',
      selfEvaluation(
        312,
        2,
        ['Habits'],
        [
          ['Stacking', 'I put heavy goods at the bottom.', 'What can fall should not be able to hurt.'],
          ['Ladders', 'I fetch the ladder, even for one box.', 'A shelf is no step.'],
        ],
      ),
    ),
  ],
};

/** Two axes and five themes, one with a long name and one without a description. */
export const teamPlayer: Lesson = {
  ...lessonCover(370, { title: 'What do you bring to the team?', drawing: 'apron', category: 3 }),
  summary: 'Five statements, and a picture of where you stand.',
  maxRetry: 20,
  rankingMode: 'none',
  chapters: [
    honestChapter(
      370,
      1,
      'A week among colleagues',
      selfEvaluation(
        370,
        1,
        ['On a quiet day', 'Under pressure'],
        [
          ['Helping out', 'I take over when a colleague has a queue.', 'You see who needs a hand.'],
          [
            'Communication between the early and the late shift',
            'I leave a note for the next shift.',
            'What you know is still known when you have gone home.',
          ],
          ['Punctuality', 'I am on the floor when my shift begins.'],
          ['Ideas, initiative', 'I say what could be done better.', 'You do not wait to be asked.'],
          ['Good mood', 'I can laugh on a full Saturday.', 'It catches on.'],
        ],
      ),
    ),
  ],
};

/**
 * Oldest first: 60 days ago, then every seventh day down to 11. The opinions rise by one with each
 * attempt, from 2, 3, 4, 3, 4 to 9, 10, 11, 10, 11, so they pass the four steps of the scale and
 * are not reduced here. There are five of them, one for each statement of `teamPlayer`, whose
 * `maxRetry` of 20 leaves room for the eight attempts.
 */
const eightAttempts = Array.from({ length: 8 }, (_, index) => ({
  opinions: [1, 2, 3, 2, 3].map((choice) => choice + index + 1),
  daysAgo: 60 - 7 * index,
}));

/** Lessons for each way of starting and of ending one. The second learner has every type of question to revise. */
export const results: Addition = {
  lessons: [keyMachine, returns, safeAndTidy, teamPlayer],
  runs: [
    ...attempts(theo, profile, ...eightAttempts),
    ...attempts(theo, teamPlayer, ...eightAttempts),
    // Finished and failed: there is much to revise, and his Tools badges stay seven.
    ...attempts(theo, firstSaturday, { mistakes: 9, daysAgo: 12 }),
    ...attempts(theo, openingUp, { mistakes: 9, daysAgo: 9 }),
  ],
};
