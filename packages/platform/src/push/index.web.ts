import { Subject } from 'rxjs';
import type { LocalNotification, PushChannel, PushNotification, PushSubscription } from './types';

// No service reaches the browser: `pushService` plays it. See the phone's module for the rest.

const TOKEN = 'push.token';
const INITIAL = 'push.initial';

const notifications = new Subject<PushNotification>();
const tokens = new Subject<string>();
const tray: LocalNotification[] = [];

function listen<T>(events: Subject<T>, listener: (event: T) => void): PushSubscription {
  const subscription = events.subscribe(listener);
  return { remove: () => subscription.unsubscribe() };
}

function makeToken(): string {
  const token = `browser-${crypto.randomUUID()}`;
  sessionStorage.setItem(TOKEN, token);
  return token;
}

export async function requestPermission(): Promise<void> {}

export const getToken = async (): Promise<string | undefined> => sessionStorage.getItem(TOKEN) ?? makeToken();

export const onTokenRefresh = (listener: (token: string) => void): PushSubscription =>
  listen(tokens, listener);

export async function createChannel(_channel: PushChannel): Promise<void> {}

export async function presentLocalNotification(local: LocalNotification): Promise<void> {
  tray.push(local);
  notifications.next({ ...local, local_notification: true });
}

export async function getInitialNotification(): Promise<PushNotification | undefined> {
  const kept = sessionStorage.getItem(INITIAL);
  sessionStorage.removeItem(INITIAL);
  return kept ? JSON.parse(kept) : undefined;
}

export async function forgetUser(): Promise<void> {
  tray.splice(0);
  sessionStorage.removeItem(INITIAL);
  sessionStorage.removeItem(TOKEN);
}

export const onNotification = (listener: (notification: PushNotification) => void): PushSubscription =>
  listen(notifications, listener);

export const pushService = {
  /** Delivers a notification as received, with `opened_from_tray` as opened, with `starts_app` at the next start. */
  push({ starts_app, ...fields }: PushNotification & { readonly starts_app?: boolean }): void {
    if (starts_app) sessionStorage.setItem(INITIAL, JSON.stringify({ ...fields, opened_from_tray: true }));
    else notifications.next(fields);
  },
  /** The notifications that the app has presented itself. */
  pushTray: (): readonly LocalNotification[] => tray,
  renewPushToken: (): void => tokens.next(makeToken()),
};
