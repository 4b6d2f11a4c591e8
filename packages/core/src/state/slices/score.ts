export type ScoreState = Readonly<Record<string, unknown>>;

export const initialScore: ScoreState = {};
