export type NotificationSystemState = Readonly<Record<string, unknown>>;

export const initialNotificationSystem: NotificationSystemState = {};
