import { needed, type ShapeOf } from '../common/shape';
import type { UserActivityRecord } from './records';

export const ACTIVITY: ShapeOf<UserActivityRecord> = {
  cid: 'text',
  _id: 'text',
  startDate: needed('date'),
  type: needed('text'),
  _lessonId: 'text',
  _tipsId: 'text',
  _tipsActiveCid: 'text',
  steadyStart: 'number',
  duration: 'number',
  toCreate: 'flag',
  lmsSync: 'flag',
};
