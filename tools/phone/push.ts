/** The push service of a played phone: the native parts of its two libraries, and a learner who is sent pushes. */
import { EventEmitter } from 'node:events';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { getCurrentRoute } from '../../packages/mobile-components/src/navigation/navigationService';
import { ROOT } from '../programs';
import { appears } from './surface';

interface Request {
  readonly identifier: string;
  readonly content: object;
  readonly trigger: object;
}

const events = new EventEmitter();
const emitting = (name: string) => ({
  __expo_module_name__: name,
  addListener(event: string, listener: (body: unknown) => void) {
    events.on(event, listener);
    return { remove: () => events.off(event, listener) };
  },
});

const service: { wasAsked?: true; lastOpening?: object; deletions: number } = { deletions: 0 };
/** Each one is new, once the one before has been deleted. */
const token = (phone: string) => `token-of-${phone}${service.deletions ? `-after-${service.deletions}` : ''}`;
const deleteToken = async () => void service.deletions++;
const channels = new Set<string>();
/** Whether the app has let each notification that arrived be shown, by its identifier. */
const isShown = new Map<string, boolean>();
const presented: Request[] = [];

function arrive(request: Request): void {
  const notification = { date: 1, request };
  events.emit('onHandleNotification', { id: request.identifier, notification });
  events.emit('onDidReceiveNotification', notification);
}

function open(request: Request): void {
  service.lastOpening = { notification: { date: 1, request } };
  events.emit('onDidReceiveNotificationResponse', service.lastOpening);
}

/** The push that has started the app stays with Android's activity, unless the generated project takes it out. */
let startedBy: Request | undefined;
const { plugins } = JSON.parse(readFileSync(join(ROOT, 'app/app.json'), 'utf8')).expo;
const isTakenOut = plugins.includes('./plugins/withActivityRestored');

/** Android's library looks there each time that the activity is made. */
export function createActivity(): void {
  if (startedBy && !isTakenOut) open(startedBy);
}

/** For expo-notifications. Without a push account Android has no token; an iPhone always has Apple's. */
export const pushModules = (isIos: boolean, hasAccount: boolean) => ({
  ExpoBackgroundNotificationTasksModule: {},
  ExpoBadgeModule: {},
  ExpoNotificationCategoriesModule: {},
  ExpoNotificationChannelGroupManager: {},
  ExpoNotificationChannelManager: { setNotificationChannelAsync: async (id: string) => channels.add(id) },
  ExpoNotificationPermissionsModule: {
    requestPermissionsAsync: async () => Object.assign(service, { wasAsked: true }),
  },
  ExpoNotificationPresenter: { dismissAllNotificationsAsync: async () => void presented.splice(0) },
  ExpoNotificationScheduler: {
    async scheduleNotificationAsync(identifier: string, content: object, trigger: { channelId: string }) {
      if (!channels.has(trigger.channelId)) throw new Error('A notification without a channel');
      presented.push({ identifier, content, trigger });
      arrive({ identifier, content, trigger });
    },
  },
  ExpoNotificationsEmitter: {
    ...emitting('ExpoNotificationsEmitter'),
    getLastNotificationResponse: () => service.lastOpening ?? null,
    clearLastNotificationResponse: () => delete service.lastOpening,
  },
  ExpoNotificationsHandlerModule: {
    ...emitting('ExpoNotificationsHandlerModule'),
    handleNotificationAsync: async (id: string, behaviour: Readonly<Record<string, boolean>>) =>
      isShown.set(id, behaviour.shouldShowBanner && behaviour.shouldPlaySound),
  },
  ExpoPushTokenManager: {
    async getDevicePushTokenAsync() {
      if (isIos) return 'token-of-apple';
      if (!hasAccount) throw new Error('Firebase is not set up');
      return token('android');
    },
    async unregisterForNotificationsAsync() {
      if (!hasAccount) throw new Error('Firebase is not set up');
      await deleteToken();
    },
  },
  NotificationsServerRegistrationModule: { getRegistrationInfoAsync: async () => null },
});

/** Linked only on an iPhone, in an edition with a push account. */
export const FIREBASE_MODULES = {
  NativeRNFBTurboApp: {
    getConstants: () => ({ NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }] }),
    addListener: () => undefined,
    eventsAddListener: () => undefined,
    eventsNotifyReady: () => undefined,
  },
  NativeRNFBTurboUtils: {},
  NativeRNFBTurboMessaging: { getToken: async () => token('ios'), deleteToken },
};

/** Each phone has the routing text in a place of its own. */
const remote = (isIos: boolean, extra: string): Request => ({
  identifier: extra,
  content: { title: 'News', body: 'Have a look', data: isIos ? null : { extra } },
  trigger: { type: 'push', ...(isIos && { payload: { extra } }) },
});

/** Call it before the bundle runs. */
export function startByPush(isIos: boolean): void {
  startedBy = remote(isIos, 'RANKING');
  open(startedBy);
}

/** The push that has started the app leads to its page, and so does one that arrives while the app is open. */
export async function followPushes(isIos: boolean, exported: <T>(name: string) => T): Promise<void> {
  const shows = (page: string) =>
    appears(() => exported<typeof getCurrentRoute>('getCurrentRoute')()?.name === page, `The page ${page}`);
  await shows('Rankings');
  await appears(
    () => service.wasAsked && !service.lastOpening,
    'The request for permission, and no opening left',
  );

  const news = remote(isIos, 'FLUX');
  arrive(news);
  await appears(() => isShown.get(news.identifier) === false, 'The refusal to show a push as it comes');
  if (!isIos) await appears(() => isShown.get(presented[0]?.identifier), 'The copy of the push');
  if (presented.length !== (isIos ? 0 : 1)) throw new Error(`${presented.length} copies of the push`);
  open(presented[0] ?? news);
  await shows('Flux');
}
