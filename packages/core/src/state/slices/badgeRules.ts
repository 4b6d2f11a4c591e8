export type BadgeRulesState = Readonly<Record<string, unknown>>;

export const initialBadgeRules: BadgeRulesState = {};
