export type TipsState = Readonly<Record<string, unknown>>;

export const initialTips: TipsState = {};
