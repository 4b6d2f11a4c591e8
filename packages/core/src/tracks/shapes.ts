import { IMAGES } from '../common/imageShapes';
import { needed, type ShapeOf } from '../common/shape';
import type { TrackRecord } from './records';

export const TRACK: ShapeOf<TrackRecord> = {
  _id: needed('text'),
  lastUpdate: 'date',
  title: 'text',
  icons: IMAGES,
  categories: ['text'],
  disabled: 'flag',
  trackType: 'text',
  rank: 'number',
  creationDate: 'date',
  subTracks: [{ _id: needed('text'), name: 'text', rank: 'number' }],
  _recommendedUserGroupIds: [{ _userGroupIds: ['text'], startDate: 'date', endDate: 'date' }],
};
