import { endpoint, path } from '../requests/endpoint';
import type { TimelineRule } from './records';

export const fetchTimelineRulesUrl = () =>
  endpoint<readonly TimelineRule[]>('GET', path`{user}/timeline-rules`);
