export type TimelineActionsState = Readonly<Record<string, unknown>>;

export const initialTimelineActions: TimelineActionsState = {};
