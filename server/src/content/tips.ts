import { GARDEN } from './groups';
import { sampleId } from './ids';
import { picture } from './pictures';
import type { Tip } from './types';

const TEAM_LEADER = sampleId('person', 3);

/** A title, a text and a picture. */
const information = (
  number: number,
  text: { readonly name: string; readonly content: string; readonly drawing: string },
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
  },
  createdAt: `2025-10-0${number}T08:00:00.000Z`,
  updatedAt: `2025-10-0${number}T08:00:00.000Z`,
  _creatorId: TEAM_LEADER,
  author: { alias: 'Ruth Adeyemi' },
  ...more,
});

export const tips: Tip[] = [
  information(1, {
    name: 'Compost sells itself',
    content: 'Put an open bag beside the pallet: who has smelled good compost takes two.',
    drawing: 'compost',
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
