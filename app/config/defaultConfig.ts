import type { AppConfig } from '@meridane/core/config/records';
import { expo } from '../app.json';
import { SERVER_ADDRESS } from '../serverAddress';
import { FIRM } from './firm';
import { PRIVACY_CHARTER } from './privacyCharter';

/** What holds for the app until an edition says otherwise. */
export const DEFAULT_CONFIG: AppConfig = {
  ...FIRM.config,
  apiUrl: `${SERVER_ADDRESS}/api/v`,
  websocketUrl: SERVER_ADDRESS,
  appName: 'kavrimo-training',
  appFlavour: 'kavrimo-meridane',
  appVersion: expo.version,
  environment: 'prod',
  appId: expo.android.package,
  termsText: PRIVACY_CHARTER,
  API_ROOT: process.env.EXPO_PUBLIC_API_ROOT,
};
