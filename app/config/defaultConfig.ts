import type { AppConfig } from '@meridane/core/config/records';
import { expo } from '../app.json';
import { SERVER_ADDRESS } from '../serverAddress';
import { PRIVACY_CHARTER } from './privacyCharter';

/** What holds for the app until an edition says otherwise. */
export const DEFAULT_CONFIG: AppConfig = {
  _ownerMemberId: '5f3c1a20d4b8e2a7c9100001',
  apiUrl: `${SERVER_ADDRESS}/api/v`,
  websocketUrl: SERVER_ADDRESS,
  appName: 'kavrimo-training',
  appFlavour: 'kavrimo-meridane',
  appVersion: expo.version,
  environment: 'prod',
  webSiteUrl: SERVER_ADDRESS,
  webDomain: 'meridane.example',
  appId: expo.android.package,
  youtubeEmbedUrl: SERVER_ADDRESS,
  vimeoPlayerUrl: SERVER_ADDRESS,
  termsText: PRIVACY_CHARTER,
  supportEmail: 'support@kavrimo.example',
  storageHost: 'storage.kavrimo.example',
  cdnHost: 'cdn.kavrimo.example',
  storePages: {
    android: 'https://meridane.example/store/android',
    ios: 'https://meridane.example/store/ios',
  },
  debugEmailDomains: ['@meridane.example', '@kavrimo.example'],
  rawLogin: 40718263,
  API_ROOT: process.env.EXPO_PUBLIC_API_ROOT,
  productionApiUrl: 'https://api.kavrimo.example',
  stagingApiUrl: 'https://api.staging.kavrimo.example',
};
