import { byKey, needed, type ShapeOf } from '../common/shape';
import { PAGE } from '../lessons/content/shapes';
import { QUIZ } from '../quizzes/shapes';
import type { ActiveTipsRecord, TipMoods, TipPage, TipRecord } from './records';

const TIP_PAGE: ShapeOf<TipPage> = { ...PAGE, mainTitle: 'text', quizz: QUIZ };

export const TIP: ShapeOf<TipRecord> = {
  cid: needed('text'),
  _id: 'text',
  tipsType: 'text',
  status: 'text',
  validationStatus: 'text',
  _accessingUserGroupIds: ['text'],
  _categoryIds: ['text'],
  langs: ['text'],
  notion: TIP_PAGE,
  clientCreatedAt: 'number',
  localUpdatedAt: 'number',
  _canBePublished: 'flag',
  _isEdited: 'flag',
  _takes: 'anything',
  _isDeleted: 'flag',
  createdAt: 'date',
  updatedAt: 'date',
  _creatorId: 'text',
  author: { alias: 'text', firstname: 'text', lastname: 'text' },
  views: 'number',
  metrics: { likes: 'number', usefulls: 'number' },
};

export const VIEWING = {
  clientId: needed('text'),
  _tipsId: needed('text'),
  creationCreationDate: 'date',
  creationStartDate: 'date',
  answers: [
    { _questionId: needed('text'), startTimeStamp: 'number', values: ['anything'], endTimeStamp: 'number' },
  ],
  version: 'number',
  stats: 'anything',
  completion: 'number',
  liked: 'flag',
  transmitted: 'flag',
} satisfies ShapeOf<ActiveTipsRecord>;

/** The server's copy of a viewing that is known here. */
export const CONFIRMED_VIEWING = { ...VIEWING, clientId: 'text' } as const;

/** By tip. */
export const MOODS_OF_TIPS: ShapeOf<Readonly<Record<string, TipMoods>>> = byKey(byKey('number'));
