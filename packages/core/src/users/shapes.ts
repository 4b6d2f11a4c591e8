import { IMAGES } from '../common/imageShapes';
import { byKey, needed, type ShapeOf } from '../common/shape';
import type { AvatarRecord } from './avatarRecords';
import type { BadgeRecord, BadgeRuleRecord, CustomBadgeRecord } from './badgeRecords';
import type { AuthorRecord, GroupScoreRecord, LessonUser, ScoreboardEntry } from './peopleRecords';
import type { UserProfileRecord } from './profile';

export const LESSON_USER: ShapeOf<LessonUser> = {
  _id: needed('text'),
  userName: 'text',
  points: 'number',
  score: 'number',
  userImg: IMAGES,
  img: IMAGES,
};

export const AUTHOR: ShapeOf<AuthorRecord> = {
  _id: needed('text'),
  firstName: 'text',
  lastName: 'text',
  email: 'text',
  img: IMAGES,
  score: 'number',
  nbLessons: 'number',
  totalLessonsViews: 'number',
};

export const SCOREBOARD_ENTRY: ShapeOf<ScoreboardEntry> = {
  _userId: needed('text'),
  userName: 'text',
  userImg: IMAGES,
  score: 'number',
  nbLessonsActive: 'number',
};

export const GROUP_SCORE: ShapeOf<GroupScoreRecord> = {
  groupId: needed('text'),
  groupName: 'text',
  scoreMap: byKey(SCOREBOARD_ENTRY),
};

export const AVATAR: ShapeOf<AvatarRecord> = {
  _id: needed('text'),
  lastUpdate: 'date',
  points: needed('number'),
  rank: 'number',
  name: 'text',
  description: 'text',
  base64: 'text',
  base64Image: 'text',
  svgImage: 'text',
  svgIcon: 'text',
};

export const BADGE = {
  _id: needed('text'),
  lastUpdate: 'date',
  _categoryId: 'text',
} satisfies ShapeOf<BadgeRecord>;

export const CUSTOM_BADGE: ShapeOf<CustomBadgeRecord> = {
  ...BADGE,
  creationDate: 'date',
  ruleType: 'text',
  _badgeId: 'text',
  acknowledged: 'flag',
};

export const BADGE_RULE: ShapeOf<BadgeRuleRecord> = {
  _id: needed('text'),
  lastDate: 'date',
  name: 'text',
  description: 'text',
  type: 'text',
  ruleType: 'text',
  images: IMAGES,
  imagesDisabled: IMAGES,
  svgIcon: 'text',
  svgIconHidden: 'text',
};

const OTHER_ACCOUNT = {
  _id: 'text',
  token: 'text',
  login: 'text',
  email: 'text',
  alias: 'text',
  profile: { alias: 'text', email: 'text' },
  firstname: 'text',
  lastname: 'text',
  firstName: 'text',
  lastName: 'text',
  displayName: 'text',
  userName: 'text',
  role: 'text',
  locale: 'text',
  points: 'number',
  date: 'date',
  state: 'text',
  img: IMAGES,
  userImg: IMAGES,
  fields: byKey('anything'),
  notificationsSettings: { emails: { disabled: 'flag' }, notifications: { disabled: 'flag' } },
  acceptedTosVersion: 'number',
  acceptedCguVersion: { version: 'number' },
  nextTimeTarget: 'number',
  isAccountSecured: 'flag',
  duplicates: ['anything'],
  accountsMerge: [
    { _ownerId: needed('text'), status: 'text', seen: 'flag', needMerge: 'flag', _tokenId: 'text' },
  ],
  avatars: [{ _ownerMemberId: needed('text'), lastPoints: 'number' }],
} satisfies ShapeOf<UserProfileRecord>;

export const PROFILE = {
  ...OTHER_ACCOUNT,
  duplicates: [OTHER_ACCOUNT],
} satisfies ShapeOf<UserProfileRecord>;
