// Adds to app.json what depends on who builds.
const { relative, resolve } = require('node:path');

/** The file server's build stops at a space in its path, long after the start and without naming the reason. */
function checkPath() {
  const [, , command = ''] = process.argv;
  if (/^(prebuild|run:)/.test(command) && /\s/.test(__dirname)) {
    throw new Error(`The app can't be built for phones in a folder whose path has a space: "${__dirname}".`);
  }
}

/**
 * Updates over the air replace the app's code, so they are taken only when they are signed: UPDATES_URL names the
 * service, UPDATES_CERTIFICATE the file that proves the signer.
 */
function updates() {
  const { UPDATES_URL: url, UPDATES_CERTIFICATE: certificate } = process.env;
  if (!url) return { updates: { enabled: false } };
  if (!certificate) {
    throw new Error('UPDATES_URL is set but not UPDATES_CERTIFICATE: unsigned updates are never taken.');
  }
  return {
    runtimeVersion: { policy: 'appVersion' },
    updates: {
      url,
      // The library looks for it from this folder on, even when the whole path is given.
      codeSigningCertificate: relative(__dirname, resolve(__dirname, certificate)),
      codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
    },
  };
}

/** After the sign-in an iPhone comes back to the app by an address that is the client's name, read backwards. */
function googleSignIn() {
  const client = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT;
  const iosUrlScheme = client?.split('.').reverse().join('.');
  return client ? [['@react-native-google-signin/google-signin', { iosUrlScheme }]] : [];
}

/** A store takes each build number once, whatever the version is called. */
function buildNumber() {
  const { BUILD_NUMBER: number = '1' } = process.env;
  if (!/^[1-9]\d*$/.test(number))
    throw new Error(`BUILD_NUMBER is "${number}", but has to be a whole number from 1.`);
  return number;
}

/**
 * Pushes need the files of the edition's Firebase account. Only iPhones use Firebase's own library, for their token:
 * see react-native.config.js.
 */
function pushFiles() {
  const { FIREBASE_ANDROID_FILE: androidFile, FIREBASE_IOS_FILE: iosFile } = process.env;
  if (iosFile && !androidFile) {
    throw new Error("FIREBASE_IOS_FILE is set but not FIREBASE_ANDROID_FILE: Firebase's plugin needs both.");
  }
  return { androidFile, iosFile };
}

module.exports = ({ config }) => {
  checkPath();
  const { androidFile, iosFile } = pushFiles();
  const number = buildNumber();
  const ios = {
    // Built with Xcode 27 or later, an app without scenes ends at its launch.
    enableSceneSupport: true,
    ...(iosFile && { useFrameworks: 'dynamic' }),
  };
  return {
    ...config,
    ...updates(),
    android: { ...config.android, versionCode: Number(number), googleServicesFile: androidFile },
    ios: {
      ...config.ios,
      buildNumber: number,
      appleTeamId: process.env.APPLE_TEAM,
      googleServicesFile: iosFile,
    },
    plugins: [
      // Of two plugins that change the same file, the first has the last word.
      ...(iosFile ? [] : ['./plugins/withoutPushes']),
      ...config.plugins,
      ['expo-build-properties', { ios }],
      ...googleSignIn(),
      ...(iosFile ? ['@react-native-firebase/app'] : []),
    ],
  };
};
