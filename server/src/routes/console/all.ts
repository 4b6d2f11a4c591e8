import { activityRoutes } from './activity';
import { authorisationRoutes } from './authorisations';
import { categoryRoutes } from './categories';
import { configurationRoutes } from './configuration';
import { creatorGroupRoutes } from './creatorGroups';
import { cursusRoutes } from './cursuses';
import { historyRoutes } from './history';
import { lessonRoutes } from './lessons';
import { mediaRoutes } from './media';
import { notificationRoutes } from './notifications';
import { placingRoutes } from './placing';
import { profileRoutes } from './profiles';
import { suggestionRoutes } from './suggestions';
import { trackRoutes } from './tracks';
import { userGroupRoutes } from './userGroups';

/** The requests of the management console. */
export const consoleRoutes = [
  activityRoutes,
  authorisationRoutes,
  categoryRoutes,
  configurationRoutes,
  creatorGroupRoutes,
  cursusRoutes,
  historyRoutes,
  lessonRoutes,
  mediaRoutes,
  placingRoutes,
  notificationRoutes,
  profileRoutes,
  suggestionRoutes,
  trackRoutes,
  userGroupRoutes,
].flat();
