import { FailApart } from '../components/errors/ErrorBoundary';
import { OpenedDiscussion } from '../views/discussions/LessonDiscussionsModal';
import { FollowedLink } from '../views/links/LinkViewerModal';
import { PushNotifications } from '../views/notifications/PushNotifications';
import { LessonSearchOverlay } from '../views/search/LessonSearchOverlay';

/**
 * What can lie over all pages of the logged-in area, later ones above earlier ones. Each draws nothing while it has
 * nothing to show.
 */
export const Overlays = () => (
  <FailApart>
    <LessonSearchOverlay />
    <OpenedDiscussion />
    <FollowedLink />
    <PushNotifications />
  </FailApart>
);
