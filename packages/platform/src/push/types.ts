/** What a notification shows. */
export interface PushContent {
  readonly title?: string;
  readonly body?: string;
  readonly icon?: string;
}

/** A notification that has arrived or was opened, in the same form on both phones. */
export interface PushNotification extends PushContent {
  /** Says where it leads. It can hold a token: keep it out of logs and crash reports. */
  readonly extra?: unknown;
  readonly opened_from_tray?: boolean;
  /** The app itself has presented it. */
  readonly local_notification?: boolean;
  /** The content, where the service sends it apart. */
  readonly aps?: PushContent;
  readonly fcm?: PushContent;
}

export interface PushChannel {
  readonly id: string;
  readonly name: string;
  readonly description: string;
  readonly priority: 'high';
}

export interface LocalNotification extends PushContent {
  readonly channel: string;
  readonly large_icon: string;
  readonly priority: PushChannel['priority'];
  readonly show_in_foreground: true;
  readonly extra: unknown;
}

export interface PushSubscription {
  readonly remove: () => void;
}
