import type { Route } from '../route';
import { activeLessonRoutes } from './activeLessons';
import { badgeRoutes } from './badges';
import { battleRoutes } from './battles';
import { configurationRoutes } from './configuration';
import { consoleRoutes } from './console/all';
import { discussionRoutes } from './discussions';
import { groupRoutes } from './groups';
import { lessonRoutes } from './lessons';
import { liveSessionRoutes } from './liveSessions';
import { loginRoutes } from './login';
import { memberTipRoutes } from './memberTips';
import { mergeRoutes } from './merge';
import { notificationRoutes } from './notifications';
import { profileRoutes } from './profile';
import { revisionRoutes } from './revisions';
import { teamRoutes } from './team';
import { timelineRoutes } from './timeline';
import { tipRoutes } from './tips';
import { trackRoutes } from './tracks';
import { userActivityRoutes } from './userActivities';
import { widgetRoutes } from './widgets';

/** Every request that the app may send: a family of paths is a file of this folder and a line here. */
export const families: readonly (readonly Route[])[] = [
  activeLessonRoutes,
  battleRoutes,
  badgeRoutes,
  configurationRoutes,
  consoleRoutes,
  discussionRoutes,
  groupRoutes,
  lessonRoutes,
  liveSessionRoutes,
  loginRoutes,
  memberTipRoutes,
  mergeRoutes,
  notificationRoutes,
  profileRoutes,
  revisionRoutes,
  teamRoutes,
  timelineRoutes,
  tipRoutes,
  trackRoutes,
  userActivityRoutes,
  widgetRoutes,
];
