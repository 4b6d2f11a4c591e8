import { IMAGES } from '../common/imageShapes';
import { needed, type ShapeOf } from '../common/shape';
import type { UserGroupRecord } from './records';

export const GROUP: ShapeOf<UserGroupRecord> = {
  _id: needed('text'),
  lastUpdate: 'date',
  title: 'text',
  icons: IMAGES,
  disabled: 'flag',
  rank: 'number',
  creationDate: 'date',
  _externalId: 'text',
  _cursusId: 'text',
  creatorGroup: { _id: 'text' },
  cached: { userIds: ['text'] },
  fluxCommunity: 'flag',
  fluxCommunityConfig: { tipsPublicationAuthorizedGroups: ['text'] },
  rankingMode: 'text',
};
