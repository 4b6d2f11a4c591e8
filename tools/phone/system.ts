/** What a played phone's system does for the app: dialogs, other apps, its keys, updates and crash reports. */
import { isIos } from './arguments';
import { NativeModule, tellApp } from './bridge';
import { players } from './players';
import { holdTimers } from './timers';
import { WINDOW } from './window';

/** What the app has handed over, such as "mail support@example.com". */
export const handedOver: string[] = [];
export const system = { hasMailApp: true, googleAccount: '' };
export const keptAwake = new Set<string>();

/** What the screen reader was told to say. */
export const said: string[] = [];
const hear = (text: string): void => void said.push(text);

/**
 * The fifth of March 2001, as the phone's picker tells it: at the hour that it was given. The country stood an hour further
 * east then. That the app's script engine doesn't know: it reckons with today's distance from universal time.
 */
export function pickDate(given: number, timeZone?: unknown): number {
  const date = new Date(given);
  return timeZone === 'GMT'
    ? Date.UTC(2001, 2, 5, date.getUTCHours())
    : new Date(2001, 2, 5, date.getHours() - 1).getTime();
}

const links = {
  canOpenURL: async () => true,
  async openURL(url: string) {
    if (url.startsWith('mailto:') && !system.hasMailApp) throw new Error(`Unable to open ${url}`);
    handedOver.push(`link ${url}`);
  },
  openSettings: async () => void handedOver.push('settings'),
};
const alert = ({ message }: { readonly message: string }) => void handedOver.push(`alert ${message}`);

export function setAppState(state: 'active' | 'background'): void {
  const isLeft = state !== 'active';
  holdTimers(isLeft);
  for (const player of players) player.followApp(isLeft);
  tellApp('appStateDidChange', { app_state: state });
}

export const pressBackButton = (): void => tellApp('hardwareBackPress');

export function setKeyboard(height: number): void {
  const event = `keyboard${isIos ? 'Will' : 'Did'}${height > 0 ? 'Show' : 'Hide'}`;
  tellApp(event, {
    endCoordinates: { screenX: 0, screenY: WINDOW.height - height, width: WINDOW.width, height },
  });
}

/** Android asks for an account only where it remembers none. Here somebody has signed in before. */
let lastGoogleAccount = 'somebody.else@orlanta.example';

const googleSignIn = {
  playServicesAvailable: async () => true,
  configure: async () => undefined,
  async signOut() {
    lastGoogleAccount = '';
  },
  async signIn() {
    if (isIos || !lastGoogleAccount) lastGoogleAccount = system.googleAccount;
    return { idToken: lastGoogleAccount, user: { email: lastGoogleAccount } };
  },
};

/** Native modules by name. A crash report tells of an error that the app has caught. */
export const systemModules = (onCrashReport: (report: string) => void) => ({
  AccessibilityInfo: { announceForAccessibility: hear },
  AccessibilityManager: { announceForAccessibilityWithOptions: hear },
  AlertManager: { alertWithArgs: alert },
  DialogManagerAndroid: { showAlert: alert },
  IntentAndroid: links,
  LinkingManager: links,
  RNCDatePicker: {
    open: async ({ value, timeZoneName }: { readonly value: number; readonly timeZoneName?: string }) => ({
      action: 'dateSetAction',
      timestamp: pickDate(value, timeZoneName),
    }),
  },
  RNCMaterialDatePicker: {},
  RNCMaterialTimePicker: {},
  RNCTimePicker: {},
  RNGoogleSignin: googleSignIn,
  RNSentry: {
    initNativeSdk: async () => true,
    captureEnvelope: async (envelope: string) => {
      const report = Buffer.from(envelope, 'base64').toString();
      if (report.includes('"type":"event"')) onCrashReport(report.slice(0, 3000));
    },
  },
});

const updates = Object.assign(new NativeModule(), {
  isEnabled: true,
  initialContext: { sequenceNumber: 0 },
  reload: async () => void handedOver.push('reload'),
});

export const downloadUpdate = (): void =>
  updates.emit('Expo.nativeUpdatesStateChangeEvent', {
    context: { sequenceNumber: 1, isUpdatePending: true },
  });

/** How often the web views have been emptied. */
export const webData = { clearings: 0 };

const CONNECTED = { type: 'CELLULAR', isConnected: true, isInternetReachable: true };

const network = Object.assign(new NativeModule(), { getNetworkStateAsync: async () => CONNECTED });

/** As when the phone leaves a tunnel. */
export const findNetwork = (): void => network.emit('onNetworkStateChanged', CONNECTED);

const headphones = new NativeModule();

/** An iPhone's players pause by themselves. */
export const pullOutHeadphones = (): void => headphones.emit('onGone');

/** For the phone's own toolkit. */
export const SYSTEM_MODULES = {
  ExpoKeepAwake: {
    activate: async (tag: string) => keptAwake.add(tag),
    deactivate: async (tag: string) => keptAwake.delete(tag),
  },
  ExpoMailComposer: {
    async composeAsync({ recipients }: { readonly recipients: readonly string[] }) {
      if (!system.hasMailApp) throw new Error('Mail services are not available');
      handedOver.push(`mail ${recipients}`);
      return { status: 'sent' };
    },
  },
  ExpoNetwork: network,
  ExpoUpdates: updates,
  Headphones: headphones,
  WebData: { clear: async () => void webData.clearings++ },
};
