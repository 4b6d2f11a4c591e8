export type TimelineRulesState = Readonly<Record<string, unknown>>;

export const initialTimelineRules: TimelineRulesState = {};
