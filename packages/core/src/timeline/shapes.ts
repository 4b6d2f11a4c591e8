import { byKey, needed, oneOf, type ShapeOf } from '../common/shape';
import { LESSON } from '../lessons/shapes';
import { TIP } from '../tips/shapes';
import { SCOREBOARD_ENTRY } from '../users/shapes';
import type { TimelineActionRecord } from './records';

export const TIMELINE_ACTION: ShapeOf<TimelineActionRecord> = {
  _id: needed('text'),
  actionType: needed('text'),
  createdAt: 'date',
  _userGroupIds: ['text'],
  public: 'flag',
  data: {
    lesson: LESSON,
    tips: TIP,
    ranking: {
      groupId: needed('text'),
      groupName: 'text',
      scoreMap: oneOf([SCOREBOARD_ENTRY], byKey(SCOREBOARD_ENTRY)),
    },
  },
};
