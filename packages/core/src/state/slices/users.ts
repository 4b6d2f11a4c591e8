export type UsersState = Readonly<Record<string, unknown>>;

export const initialUsers: UsersState = {};
