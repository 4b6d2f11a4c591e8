import { FailApart } from '../components/errors/ErrorBoundary';
import { DownloadProgressBanner } from '../components/frames/DownloadProgressBanner';
import { FollowedLink } from '../views/links/LinkViewerModal';
import { InAppNotificationHost } from './InAppNotificationHost';

/**
 * What can lie over all pages of the logged-in area, later ones above earlier ones. Each draws nothing while it has
 * nothing to show.
 */
export const Overlays = () => (
  <FailApart>
    <FollowedLink />
    <InAppNotificationHost />
    <DownloadProgressBanner />
  </FailApart>
);
