import { CONFIGURATION, ORGANISATION } from '../../server/src/content/ids';

export const BUILT_IN_SERVER = 'https://learning.test';
export const GOOGLE_CLIENT = '1234.apps.googleusercontent.com';

/**
 * The played bundles are made as a firm makes its release: here for the sample's firm, since they are played against its
 * server. None of these addresses exists.
 */
export const RELEASE_SETTINGS = {
  EXPO_PUBLIC_SERVER: BUILT_IN_SERVER,
  EXPO_PUBLIC_ORGANISATION: ORGANISATION,
  EXPO_PUBLIC_CONFIGURATION: CONFIGURATION,
  EXPO_PUBLIC_FIRM: 'Orlanta',
  EXPO_PUBLIC_SIGN_ON: `${BUILT_IN_SERVER}/saml/login/orlanta`,
  EXPO_PUBLIC_SUPPORT_EMAIL: 'support@learning.test',
  EXPO_PUBLIC_CRASH_REPORTS: 'https://key@reports.test/1',
  EXPO_PUBLIC_GOOGLE_IOS_CLIENT: GOOGLE_CLIENT,
};
