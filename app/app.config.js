/**
 * Adds to app.json what depends on who builds. Updates over the air replace the app's code, so they are taken only
 * when they are signed: UPDATES_URL names the service, UPDATES_CERTIFICATE the file that proves the signer.
 */
function updates() {
  const { UPDATES_URL: url, UPDATES_CERTIFICATE: codeSigningCertificate } = process.env;
  if (!url) return { updates: { enabled: false } };
  if (!codeSigningCertificate) {
    throw new Error('UPDATES_URL is set but not UPDATES_CERTIFICATE: unsigned updates are never taken.');
  }
  return {
    runtimeVersion: { policy: 'appVersion' },
    updates: {
      url,
      codeSigningCertificate,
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

/**
 * Pushes need the files of the edition's Firebase account. Only iPhones use Firebase's own library, for their token:
 * see react-native.config.js.
 */
function withPushes(config) {
  const { FIREBASE_ANDROID_FILE: androidFile, FIREBASE_IOS_FILE: iosFile } = process.env;
  if (iosFile && !androidFile) {
    throw new Error("FIREBASE_IOS_FILE is set but not FIREBASE_ANDROID_FILE: Firebase's plugin needs both.");
  }
  const firebase = [
    '@react-native-firebase/app',
    ['expo-build-properties', { ios: { useFrameworks: 'dynamic' } }],
  ];
  return {
    ...config,
    android: { ...config.android, googleServicesFile: androidFile },
    ios: { ...config.ios, googleServicesFile: iosFile },
    plugins: [...config.plugins, ...(iosFile ? firebase : [])],
  };
}

module.exports = ({ config }) =>
  withPushes({
    ...config,
    plugins: [...config.plugins, ...googleSignIn()],
    ...updates(),
  });
