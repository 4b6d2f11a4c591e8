import { resultOf } from '../../scoring';
import { battleNotice } from '../battleNotices';
import { daysAgo } from '../dates';
import { TRAINERS } from '../groups';
import { sampleId } from '../ids';
import { choices, partsOf } from '../lessons/make';
import { lessonCover, shortLesson } from '../lessons/short';
import { ivo, maya, ruth, theo } from '../people';
import { picture } from '../pictures';
import { type Manner, played } from '../runs';
import type { Battle } from '../runTypes';
import type { Addition, Lesson, Person } from '../types';

const { chapter, question } = partsOf(430);

const asked = (number: number, title: string, ...names: string[]) => ({
  _id: question(number),
  type: 'simple' as const,
  title,
  choices: choices(...names),
});

/** Two chapters; each player gets two of the first one's four questions. */
export const toolDuel: Lesson = {
  ...lessonCover(430, { title: 'Duel at the tool wall', drawing: 'drill', category: 2 }),
  summary: 'Who finds the right tool first? Challenge a colleague.',
  playMode: 'battle',
  nbNotions: 2,
  chapters: [
    {
      _id: chapter(1),
      type: 'standard',
      name: 'Which tool?',
      content: 'Ask what the customer wants to do before you reach for anything.',
      icons: picture('drill'),
      quizz: {
        type: 'question-list',
        random: true,
        questionNumber: 2,
        questions: [
          asked(1, 'A hole in concrete takes …', '*a hammer drill', 'a gimlet'),
          asked(2, 'A curve in plywood takes …', 'a mitre saw', '*a jigsaw'),
          asked(3, 'A shelf is set straight with …', '*a spirit level', 'a chalk line'),
          asked(4, 'A copper pipe is shortened with …', 'tin snips', '*a pipe cutter'),
        ],
      },
    },
    {
      _id: chapter(2),
      type: 'standard',
      name: 'What goes with it?',
      content: 'A tool seldom leaves the shop alone. Think of what protects its owner.',
      icons: picture('helmet'),
      quizz: {
        type: 'question-list',
        questions: [asked(5, 'With an angle grinder you offer …', '*goggles', 'knee pads')],
      },
    },
  ],
};

export const quickDuel = shortLesson(
  431,
  {
    title: 'One cut decides',
    drawing: 'secateurs',
    category: 1,
    text: 'Bypass secateurs cut living wood cleanly; the anvil kind is for dead wood.',
    question: ['For a living rose you sell …', '*bypass secateurs', 'anvil secateurs'],
  },
  { summary: 'One question, two colleagues.', playMode: 'battle' },
);

/** The first learner had it once. */
const trainersDuel = shortLesson(
  432,
  {
    title: 'Trainers among themselves',
    drawing: 'apron',
    category: 3,
    text: 'Show it once, then let them do it.',
    question: ['After showing it you …', 'show it again', '*let them try'],
  },
  { playMode: 'battle', _accessingUserGroupIds: [TRAINERS] },
);

type Side = readonly [player: Person, manner: Manner];

/** The challenger comes first. */
export function battle(number: number, lesson: Lesson, ...sides: readonly [Side, Side]): Battle {
  const _id = sampleId('battle', number);
  const clientId = `c${_id}`;
  const users = sides.map(([{ profile }, manner], place) => {
    const play = played(lesson, manner);
    const ids = { clientId: `${clientId}${place}`, battleId: clientId, _lessonId: lesson._id };
    return {
      _userId: profile._id,
      userName: profile.alias,
      points: profile.points,
      lessonActive: {
        ...play,
        ...resultOf(lesson, play),
        ...ids,
        type: 'battle' as const,
        _userId: profile._id,
      },
    };
  });
  return { _id, clientId, _lessonId: lesson._id, users };
}

const NOT_BEGUN = { chapters: 0 };

/** The first learner's, by how they stand for her. */
export const mayasBattles = {
  herTurn: battle(1, toolDuel, [theo, { mistakes: 1 }], [maya, NOT_BEGUN]),
  waiting: battle(2, toolDuel, [maya, {}], [ruth, { chapters: 1 }]),
  won: battle(3, toolDuel, [maya, {}], [ivo, { mistakes: 2 }]),
  lost: battle(4, quickDuel, [theo, {}], [maya, { mistakes: 1 }]),
  drawn: battle(5, quickDuel, [maya, {}], [ruth, {}]),
  withoutLesson: battle(6, trainersDuel, [ivo, {}], [maya, NOT_BEGUN]),
};

const { herTurn, won } = mayasBattles;

export const battles: Addition = {
  lessons: [toolDuel, quickDuel, trainersDuel],
  battles: Object.values(mayasBattles),
  notifications: [
    {
      _id: sampleId('notification', 430),
      ...battleNotice(herTurn, 'challenged', maya.profile._id, daysAgo(1)),
    },
    { _id: sampleId('notification', 431), ...battleNotice(won, 'concluded', maya.profile._id, daysAgo(3)) },
  ],
};
