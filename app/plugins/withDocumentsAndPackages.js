// What the PDF view and the file server of SCORM packages need in the Android project.
const { mkdir, writeFile } = require('node:fs/promises');
const { join } = require('node:path');
const {
  AndroidConfig,
  withAndroidManifest,
  withDangerousMod,
  withGradleProperties,
} = require('expo/config-plugins');

/** The PDF view brings a copy of the C++ library of its own. */
const withOneCppLibrary = (config) =>
  withGradleProperties(config, (gradle) => {
    const key = 'android.packagingOptions.pickFirsts';
    const others = gradle.modResults.filter((line) => line.key !== key);
    gradle.modResults = [...others, { type: 'property', key, value: '**/libc++_shared.so' }];
    return gradle;
  });

const ANY_HOST = '<base-config cleartextTrafficPermitted="true" />';

/** Where plain HTTP is allowed, by build: in development the bundler and the learning server speak it too. */
const PLAIN_HTTP = {
  main: '<domain-config cleartextTrafficPermitted="true"><domain includeSubdomains="false">localhost</domain></domain-config>',
  debug: ANY_HOST,
  debugOptimized: ANY_HOST,
};

async function writeNetworkRules(project) {
  for (const [build, rule] of Object.entries(PLAIN_HTTP)) {
    const folder = join(project.modRequest.platformProjectRoot, 'app/src', build, 'res/xml');
    await mkdir(folder, { recursive: true });
    await writeFile(
      join(folder, 'network_rules.xml'),
      `<network-security-config>${rule}</network-security-config>\n`,
    );
  }
  return project;
}

const withLocalHttp = (config) =>
  withAndroidManifest(withDangerousMod(config, ['android', writeNetworkRules]), (manifest) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    application.$['android:networkSecurityConfig'] = '@xml/network_rules';
    return manifest;
  });

module.exports = (config) => withLocalHttp(withOneCppLibrary(config));
