export type TipsMetricsState = Readonly<Record<string, unknown>>;

export const initialTipsMetrics: TipsMetricsState = {};
