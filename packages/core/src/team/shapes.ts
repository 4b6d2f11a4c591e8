/*
 * Describes the answers about managed groups as data, each typed by its interface in the records,
 * so the two have to change together. Only the ids are needed; the other fields are optional here
 * as they are there. An array with one element describes the entries of a list.
 */
import { IMAGES } from '../common/imageShapes';
import { needed, type ShapeOf } from '../common/shape';
import type { GroupStatsEntry, ManagedUserStats, ManagedUsersEntry } from './records';

export const GROUP_STATS: ShapeOf<GroupStatsEntry> = {
  _groupId: needed('text'),
  groupStats: { started: 'number', completed: 'number', validatedRate: 'number' },
};

export const MANAGED_USERS: ShapeOf<ManagedUsersEntry> = {
  _groupId: needed('text'),
  userList: [
    {
      _userId: needed('text'),
      userName: 'text',
      userImg: IMAGES,
      points: 'number',
      nbCompletedLessons: 'number',
      completedRate: 'number',
      lastConnexionDate: 'date',
    },
  ],
};

/**
 * Nested twice: tracks hold lessons, and both levels have their own needed id and maxSuccessRate.
 */
export const MANAGED_USER_STATS: ShapeOf<ManagedUserStats> = {
  stats: [
    {
      _trackId: needed('text'),
      trackTitle: 'text',
      nbCompletedLessons: 'number',
      nbValidatedLessons: 'number',
      maxSuccessRate: 'number',
      lessonStats: [
        {
          _id: needed('text'),
          title: 'text',
          images: IMAGES,
          started: 'flag',
          completed: 'flag',
          succeeded: 'flag',
          maxSuccessRate: 'number',
        },
      ],
    },
  ],
};
