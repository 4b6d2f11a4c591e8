export type BadgesState = Readonly<Record<string, unknown>>;

export const initialBadges: BadgesState = {};
