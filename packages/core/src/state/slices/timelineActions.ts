/*
 * Holds the timeline feed and keeps the loading of newer actions apart from that of older ones.
 */
import type { TimelineActionRecord } from '../../timeline/records';
import type { LoadStatus } from '../status';

export interface TimelineActionsState {
  /** The feed, newest first. */
  readonly actions: readonly TimelineActionRecord[];
  readonly lastActionSeenId: string | null;
  /** Of the newest page. */
  readonly status: LoadStatus;
  readonly newActionsLoading: boolean;
  readonly hasFetchNewActions: boolean;
  readonly oldActionsLoading: boolean;
  /**
   * Begins as true although the feed is empty: until an answer has come, older actions cannot be
   * ruled out.
   */
  readonly hasMoreOldActions: boolean;
}

export const initialTimelineActions: TimelineActionsState = {
  actions: [],
  lastActionSeenId: null,
  status: null,
  newActionsLoading: false,
  hasFetchNewActions: false,
  oldActionsLoading: false,
  hasMoreOldActions: true,
};
