export type UserGroupsState = Readonly<Record<string, unknown>>;

export const initialUserGroups: UserGroupsState = {};
