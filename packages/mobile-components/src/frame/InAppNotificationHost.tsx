import { removeNotification } from '@meridane/core/context/notices';
import type { Notice } from '@meridane/core/state/slices/notificationSystem';
import { isValidElement, useCallback, useEffect } from 'react';
import { useIsReachable } from '../components/layout/reach';
import { NotificationBanner } from '../components/notices/NotificationBanner';
import { useAppDispatch, useAppSelector } from '../components/state/hooks';
import { drawingKeys } from './drawingKeys';

interface BannerProps {
  readonly notification: Notice;
  readonly onClose: () => void;
}

function InAppNotificationBanner({ notification, onClose }: BannerProps) {
  const { duration, children, id: _, ...banner } = notification;
  useEffect(() => {
    if (!duration) return;
    const timer = setTimeout(onClose, duration);
    return () => clearTimeout(timer);
  }, [duration, onClose]);
  return (
    <NotificationBanner {...banner} close={onClose}>
      {isValidElement(children) && children}
    </NotificationBanner>
  );
}

/** Each notice gets a banner of its own, with its own entrance and time. */
const keyOf = drawingKeys<Notice>();

/** Shows the short messages of the app, one at a time. Beneath a window nobody would see them: they wait. */
export function InAppNotificationHost() {
  const dispatch = useAppDispatch();
  const notice = useAppSelector(({ notificationSystem }) => notificationSystem.notifications[0]);
  const close = useCallback(() => dispatch(removeNotification(0)), [dispatch]);
  const isCovered = !useIsReachable();
  if (!notice || isCovered) return null;
  return <InAppNotificationBanner key={keyOf(notice)} notification={notice} onClose={close} />;
}
