export type BattlesState = Readonly<Record<string, unknown>>;

export const initialBattles: BattlesState = {};
