/*
 * Tells the kind of each field in an activity record, so that data can be checked against it.
 */
import { needed, type ShapeOf } from '../common/shape';
import type { UserActivityRecord } from './records';

/**
 * The compiler holds this table against UserActivityRecord, so change both together.
 */
export const ACTIVITY = {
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
} satisfies ShapeOf<UserActivityRecord>;

/** The server's copy of one that is known here. */
export const CONFIRMED_ACTIVITY = { ...ACTIVITY, startDate: 'date', type: 'text' } as const;
