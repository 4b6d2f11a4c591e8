/*
 * Holds the timeline rules by identifier, with flags that tell an empty collection from one not
 * fetched yet.
 */
import type { TimelineRule } from '../../timeline/records';
import type { ById } from '../status';

export interface TimelineRulesState {
  readonly rules: ById<TimelineRule>;
  readonly rulesLoading: boolean;
  readonly hasFetchRules: boolean;
}

export const initialTimelineRules: TimelineRulesState = {
  rules: {},
  rulesLoading: false,
  hasFetchRules: false,
};
