import { needed, type ShapeOf } from '../common/shape';
import type { CategoryRecord } from './records';

export const CATEGORY: ShapeOf<CategoryRecord> = {
  _id: needed('text'),
  lastUpdate: 'date',
  name: 'text',
  svgImage: 'text',
  svgIcon: 'text',
  _parentIds: ['text'],
  _childIds: ['text'],
  _ownerId: 'text',
  disabled: 'flag',
};
