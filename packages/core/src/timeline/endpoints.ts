import { endpoint, path } from '../requests/endpoint';
import type { TimelineActionRecord, TimelineRule } from './records';

export const fetchTimelineRulesUrl = () =>
  endpoint<readonly TimelineRule[]>('GET', path`{user}/timeline-rules`);

interface TimelinePage {
  /** Only actions newer than this one. */
  readonly firstId?: string | null;
  /** Only actions older than this one. */
  readonly lastId?: string | null;
  readonly limit: number;
}

/** Answers the newest first. */
export const fetchTimelineActionsUrl = ({ firstId, lastId, limit }: TimelinePage) =>
  endpoint<readonly TimelineActionRecord[]>('GET', path`{user}/timeline-actions`, {
    query: { firstId, lastId, limit },
  });
