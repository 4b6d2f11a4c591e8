export type TipsActiveState = Readonly<Record<string, unknown>>;

export const initialTipsActive: TipsActiveState = {};
