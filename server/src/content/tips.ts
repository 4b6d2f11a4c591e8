/*
 * Makes the sample's tips. One number gives a tip its id, its cid, the id of its content (1000
 * higher, so tip 1 has chapter 1001) and the day of its dates. That day is written behind a fixed
 * 0, so the number has to lie between 1 and 9 unless the dates are replaced through the last
 * argument, which overrides any field.
 */
import { GARDEN } from './groups';
import { sampleId } from './ids';
import { choices } from './lessons/make';
import { picture } from './pictures';
import type { Tip } from './types';

/**
 * Has to remain the number of the shop manager in the list of people, whose alias is written out
 * as the author below.
 */
const TEAM_LEADER = sampleId('person', 3);

/** A title, a text and a picture. */
export const information = (
  number: number,
  text: {
    readonly name: string;
    readonly content: string;
    /**
     * The name of a drawing in the media folder, without its extension.
     */
    readonly drawing: string;
    readonly quizz?: Tip['notion']['quizz'];
  },
  more: Partial<Tip> = {},
): Tip => ({
  _id: sampleId('tip', number),
  cid: `corlantatip${number}`,
  tipsType: 'information',
  status: 'completed',
  validationStatus: 'validated',
  _accessingUserGroupIds: [],
  _categoryIds: [],
  langs: ['en'],
  notion: {
    _id: sampleId('chapter', 1000 + number),
    type: 'standard',
    name: text.name,
    content: text.content,
    icons: picture(text.drawing),
    ...(text.quizz && { quizz: text.quizz }),
  },
  createdAt: `2025-10-0${number}T08:00:00.000Z`,
  updatedAt: `2025-10-0${number}T08:00:00.000Z`,
  _creatorId: TEAM_LEADER,
  author: { alias: 'Ruth Adeyemi' },
  ...more,
});

/**
 * The first tip names no group and is public in the feed; the second is for the garden group only,
 * so its feed entry is not public.
 */
export const tips: Tip[] = [
  information(1, {
    name: 'Compost sells itself',
    content:
      'Put an open bag beside the pallet: who has smelled good compost takes two.\n\n- Change it **every Monday**\n- Keep it out of the rain',
    drawing: 'compost',
    quizz: {
      questions: [
        {
          _id: sampleId('question', 449),
          type: 'simple',
          title: 'When is the open bag changed?',
          choices: choices('*Every Monday', 'When it is empty'),
        },
      ],
    },
  }),
  information(
    2,
    {
      name: 'Roses: cut above the eye',
      content: 'Show customers the bud that looks outwards, and cut a finger’s width above it.',
      drawing: 'rose',
    },
    { _accessingUserGroupIds: [GARDEN], _categoryIds: [sampleId('category', 6)] },
  ),
];
