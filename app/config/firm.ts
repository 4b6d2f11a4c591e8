import type { AppConfig } from '@meridane/core/config/records';
import { SERVER_ADDRESS } from '../serverAddress';

type FirmConfig = Pick<
  AppConfig,
  | '_ownerMemberId'
  | 'partnerHosts'
  | 'webSiteUrl'
  | 'webDomain'
  | 'supportEmail'
  | 'youtubeEmbedUrl'
  | 'vimeoPlayerUrl'
  | 'storageHost'
  | 'cdnHost'
  | 'storePages'
  | 'debugEmailDomains'
  | 'rawLogin'
  | 'productionApiUrl'
  | 'stagingApiUrl'
>;

/** What differs from firm to firm, until the server has told more. */
interface Firm {
  readonly name: string;
  /** The id of its configuration on the server. */
  readonly configurationId: string;
  readonly logo?: string;
  readonly background?: string;
  /** The groups that see tips on their home. */
  readonly tipGroups: readonly string[];
  /** The pages on which its people log in. */
  readonly samlLoginUrl: string;
  readonly oauthLoginUrl: string;
  readonly config: FirmConfig;
}

/** The firm of this project's own learning server, which also stands in for the video platforms. */
const SAMPLE: Firm = {
  name: 'Orlanta',
  configurationId: '5f3c1a20d4b8e2a7c9100002',
  logo: `${SERVER_ADDRESS}/media/pictures/logo.png`,
  background: `${SERVER_ADDRESS}/media/pictures/shop-front.png`,
  tipGroups: ['5f3c1a20d4b8e2a7c9120002', '5f3c1a20d4b8e2a7c9120003'],
  samlLoginUrl: `${SERVER_ADDRESS}/saml/login/orlanta`,
  oauthLoginUrl: `${SERVER_ADDRESS}/oauth/orlanta`,
  config: {
    _ownerMemberId: '5f3c1a20d4b8e2a7c9100001',
    webSiteUrl: SERVER_ADDRESS,
    webDomain: 'meridane.example',
    supportEmail: 'support@kavrimo.example',
    youtubeEmbedUrl: SERVER_ADDRESS,
    vimeoPlayerUrl: SERVER_ADDRESS,
    storageHost: 'storage.kavrimo.example',
    cdnHost: 'cdn.kavrimo.example',
    storePages: {
      android: 'https://meridane.example/store/android',
      ios: 'https://meridane.example/store/ios',
    },
    debugEmailDomains: ['@meridane.example', '@kavrimo.example'],
    rawLogin: 40718263,
    productionApiUrl: 'https://api.kavrimo.example',
    stagingApiUrl: 'https://api.staging.kavrimo.example',
  },
};

// The bundler puts the settings in place of these names, each only where it is written out.
const signOn = process.env.EXPO_PUBLIC_SIGN_ON ?? '';

/** An empty entry, such as after a last comma, would be found in every text. */
const listed = (setting = ''): readonly string[] =>
  setting
    .split(',')
    .map((entry) => entry.trim())
    .filter(Boolean);

/** The firm that a release is made for. `release.cjs` sees to it that nothing needed is missing. */
const named = (organisation: string): Firm => ({
  name: process.env.EXPO_PUBLIC_FIRM ?? '',
  configurationId: process.env.EXPO_PUBLIC_CONFIGURATION ?? '',
  logo: process.env.EXPO_PUBLIC_LOGO,
  background: process.env.EXPO_PUBLIC_BACKGROUND,
  tipGroups: [],
  samlLoginUrl: signOn,
  oauthLoginUrl: signOn,
  config: {
    _ownerMemberId: organisation,
    partnerHosts: listed(process.env.EXPO_PUBLIC_PARTNER_HOSTS),
    webSiteUrl: process.env.EXPO_PUBLIC_WEB_SITE || SERVER_ADDRESS,
    webDomain: process.env.EXPO_PUBLIC_WEB_DOMAIN,
    supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL,
    youtubeEmbedUrl: 'https://www.youtube.com',
    vimeoPlayerUrl: 'https://player.vimeo.com',
    storageHost: process.env.EXPO_PUBLIC_STORAGE_HOST,
    cdnHost: process.env.EXPO_PUBLIC_CDN_HOST,
    storePages: {
      android: process.env.EXPO_PUBLIC_STORE_ANDROID ?? '',
      ios: process.env.EXPO_PUBLIC_STORE_IOS ?? '',
    },
    debugEmailDomains: listed(process.env.EXPO_PUBLIC_DEBUG_EMAIL_DOMAINS),
    rawLogin: Number(process.env.EXPO_PUBLIC_RAW_LOGIN) || undefined,
  },
});

const organisation = process.env.EXPO_PUBLIC_ORGANISATION;

export const FIRM: Firm = organisation ? named(organisation) : SAMPLE;
