export const BUILT_IN_SERVER = 'https://learning.test';
export const GOOGLE_CLIENT = '1234.apps.googleusercontent.com';

/** The played bundles are made as a firm makes its release. None of these addresses exists. */
export const RELEASE_SETTINGS = {
  EXPO_PUBLIC_SERVER: BUILT_IN_SERVER,
  EXPO_PUBLIC_CRASH_REPORTS: 'https://key@reports.test/1',
  EXPO_PUBLIC_GOOGLE_IOS_CLIENT: GOOGLE_CLIENT,
};
