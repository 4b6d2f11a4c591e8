export type UserNotificationsState = Readonly<Record<string, unknown>>;

export const initialUserNotifications: UserNotificationsState = {};
