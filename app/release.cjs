/** What every firm has of its own, by the names of the settings. Without them the app would be the sample firm's. */
const OF_THE_FIRM = {
  EXPO_PUBLIC_ORGANISATION: 'the id of the organisation',
  EXPO_PUBLIC_CONFIGURATION: 'the id of its configuration',
  EXPO_PUBLIC_FIRM: 'its name',
  EXPO_PUBLIC_SIGN_ON: 'the page on which its people log in',
  EXPO_PUBLIC_SUPPORT_EMAIL: 'whom they write to for help',
};

/**
 * Every release for a phone passes the bundler, whoever asks for it: Gradle, Xcode or an update over the air. The
 * settings of the native projects would be too early a place: a project that is generated once is built many times.
 */
function checkRelease({ dev, platform }) {
  // Before it has read `.env.production`, a native build lists the app's pictures for updates. That makes no bundle.
  const listsPictures = process.argv[1]?.includes('createUpdatesResources');
  if (dev || platform === 'web' || listsPictures) return;

  const address = process.env.EXPO_PUBLIC_SERVER ?? '';
  if (!/^https:\/\/\S*[^\s/]$/.test(address) || !URL.canParse(address)) {
    throw new Error(
      `A release needs the https: address of its learning server, but EXPO_PUBLIC_SERVER is ${address ? `"${address}"` : 'not set'}. ` +
        'Write a line like EXPO_PUBLIC_SERVER=https://learning.example.com (no slash at the end) into app/.env.production.',
    );
  }
  const missing = Object.entries(OF_THE_FIRM).filter(([name]) => !process.env[name]);
  if (missing.length === 0) return;
  throw new Error(
    'A release needs the values of the firm that it is made for, and still holds those of the sample. ' +
      `Add to app/.env.production: ${missing.map(([name, what]) => `${name} (${what})`).join(', ')}.`,
  );
}

/** The bundler writes these into the code, and would take code from its cache that holds those of an earlier build. */
const publicSettings = () =>
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort()
    .join();

module.exports = { checkRelease, publicSettings };
