export type UserActivityState = Readonly<Record<string, unknown>>;

export const initialUserActivity: UserActivityState = {};
