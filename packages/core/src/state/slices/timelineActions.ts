import type { TimelineActionRecord } from '../../timeline/records';

export interface TimelineActionsState {
  /** The feed, newest first. */
  readonly actions: readonly TimelineActionRecord[];
  readonly lastActionSeenId: string | null;
  readonly newActionsLoading: boolean;
  readonly hasFetchNewActions: boolean;
  readonly oldActionsLoading: boolean;
  readonly hasMoreOldActions: boolean;
}

export const initialTimelineActions: TimelineActionsState = {
  actions: [],
  lastActionSeenId: null,
  newActionsLoading: false,
  hasFetchNewActions: false,
  oldActionsLoading: false,
  hasMoreOldActions: true,
};
