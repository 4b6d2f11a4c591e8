/** Where a notice stands, in place of its own corner. */
export interface NoticePlace {
  readonly position?: 'absolute';
  readonly top?: number;
  readonly left?: number;
  readonly width?: number;
}

/** A short message over the screen. */
export interface Notice {
  readonly id?: string;
  readonly level?: 'success' | 'info' | 'error' | 'warning' | 'bad';
  readonly title?: string;
  readonly text?: string;
  /** In milliseconds; without one the notice stays until it is closed. */
  readonly duration?: number;
  readonly backgroundColor?: string;
  readonly textColor?: string;
  readonly style?: NoticePlace;
  /** What to draw below the text. */
  readonly children?: unknown;
}

export interface NotificationSystemState {
  /** The first one shows. */
  readonly notifications: readonly Notice[];
}

export const initialNotificationSystem: NotificationSystemState = { notifications: [] };
