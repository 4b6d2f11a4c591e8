import { needed, type ShapeOf } from '../common/shape';
import type { NotificationRecord } from './records';

export const NOTIFICATION: ShapeOf<NotificationRecord> = {
  _id: needed('text'),
  lastUpdate: 'date',
  creationDate: 'date',
  title: 'text',
  body: 'text',
  data: { battleId: 'text', senderId: 'text', mergeToken: 'text' },
  destination: { type: 'text', destinationId: 'text' },
};
