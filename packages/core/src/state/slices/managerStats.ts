export type ManagerStatsState = Readonly<Record<string, unknown>>;

export const initialManagerStats: ManagerStatsState = {};
