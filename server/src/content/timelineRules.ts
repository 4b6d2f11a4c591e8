/*
 * Names the two action types between which tipPublished chooses, with ids numbered from 1.
 */
import { sampleId } from './ids';
import type { TimelineRule } from './types';

export const timelineRules: TimelineRule[] = ['activity-tips-published', 'activity-tips-news-published'].map(
  (actionType, index) => ({ _id: sampleId('timelineRule', index + 1), actionType }),
);
