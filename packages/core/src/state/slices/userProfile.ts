export type UserProfileState = Readonly<Record<string, unknown>>;

export const initialUserProfile: UserProfileState = {};
