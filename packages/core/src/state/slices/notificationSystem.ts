/** A short message over the screen. */
export interface Notice {
  readonly id?: string;
  readonly level?: 'error' | 'warning' | 'info' | 'success';
  readonly title?: string;
  readonly text?: string;
  /** In milliseconds; without one the notice stays until it is closed. */
  readonly duration?: number;
  readonly backgroundColor?: string;
  readonly textColor?: string;
  readonly style?: Readonly<Record<string, string | number>>;
  /** What to draw in place of the text. */
  readonly children?: unknown;
}

export interface NotificationSystemState {
  /** The first one shows. */
  readonly notifications: readonly Notice[];
}

export const initialNotificationSystem: NotificationSystemState = { notifications: [] };
