import type { Route } from '../route';
import { activeLessonRoutes } from './activeLessons';
import { badgeRoutes } from './badges';
import { battleRoutes } from './battles';
import { configurationRoutes } from './configuration';
import { groupRoutes } from './groups';
import { lessonRoutes } from './lessons';
import { loginRoutes } from './login';
import { mergeRoutes } from './merge';
import { profileRoutes } from './profile';
import { trackRoutes } from './tracks';

/** Every request that the app may send: a family of paths is a file of this folder and a line here. */
export const families: readonly (readonly Route[])[] = [
  activeLessonRoutes,
  battleRoutes,
  badgeRoutes,
  configurationRoutes,
  groupRoutes,
  lessonRoutes,
  loginRoutes,
  mergeRoutes,
  profileRoutes,
  trackRoutes,
];
