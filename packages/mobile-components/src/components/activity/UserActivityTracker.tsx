import { startUserActivity } from '@meridane/core/activity/thunks';
import { useActivityTime } from './useActivityTime';

interface UserActivityTrackerProps {
  readonly lesson?: { readonly _id: string };
  /** The time counts for a memorize session, not for a lesson. */
  readonly memorize?: boolean;
}

/** Counts learning time as long as it is there. */
export function UserActivityTracker({ lesson, memorize = false }: UserActivityTrackerProps) {
  const lessonId = memorize ? null : (lesson?._id ?? null);
  useActivityTime(lessonId, () => startUserActivity(lessonId, memorize ? 'memorize' : 'learn'));
  return null;
}
