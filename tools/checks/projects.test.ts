import { execFileSync } from 'node:child_process';
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { RELEASE_SETTINGS } from '../phone/release';
import { expo, ROOT } from '../programs';

let folder = '';
beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), 'meridane-'));
});
afterAll(() => rmSync(folder, { recursive: true, force: true }));

/** A copy of the app, so that a developer's own generated projects and settings stay as they are. */
function checkOut(name: string): string {
  const copy = join(folder, name);
  const leftOut = /\/(node_modules|app\/android|app\/ios|\.expo|\.env[^/]*)$/;
  cpSync(join(ROOT, 'app'), join(copy, 'app'), { recursive: true, filter: (path) => !leftOut.test(path) });
  cpSync(join(ROOT, 'package.json'), join(copy, 'package.json'));
  symlinkSync(join(ROOT, 'node_modules'), join(copy, 'node_modules'));
  return copy;
}

test.concurrent('a release needs an https: server and a firm, and gets those that are named now', async () => {
  const app = join(checkOut('release'), 'app');
  const out = join(app, 'release.js');
  /** As Gradle and Xcode ask for it, but of one file. */
  const release = async (
    phone: string,
    address?: string,
    settings: Readonly<Record<string, string>> = {},
  ) => {
    const lines = Object.entries({ ...settings, EXPO_PUBLIC_SERVER: address });
    if (address) writeFileSync(join(app, '.env.production'), lines.map((line) => line.join('=')).join('\n'));
    const files = ['--entry-file', join(app, 'serverAddress.ts'), '--bundle-output', out];
    await expo(['export:embed', '--platform', phone, '--dev', 'false', '--max-workers', '1', ...files], {
      folder: app,
      env: { EXPO_NO_DOTENV: '0' },
    });
    return readFileSync(out, 'utf8');
  };
  await expect(release('android')).rejects.toThrow(/needs the https: address .* is not set/);
  await expect(release('ios', 'http://first.test')).rejects.toThrow(/needs the https: address/);
  const { EXPO_PUBLIC_FIRM, ...others } = RELEASE_SETTINGS;
  await expect(release('ios', 'https://first.test', others)).rejects.toThrow(
    /those of the sample\. Add .*: EXPO_PUBLIC_FIRM \(its name\)\./,
  );
  for (const address of ['https://first.test', 'https://second.test']) {
    expect(await release('ios', address, { ...others, EXPO_PUBLIC_FIRM })).toContain(address);
  }
});

interface Projects {
  /** What the build adds of Expo's modules. */
  readonly modulesFor: (platform: 'android' | 'apple') => string;
  readonly read: (path: string) => string;
  readonly list: (path: string) => readonly string[];
}

async function generate(name: string, env: Record<string, string>): Promise<Projects> {
  const app = join(checkOut(name), 'app');
  await expo(['prebuild', '--no-install'], { folder: app, env });
  const linker = join(ROOT, 'node_modules/.bin/expo-modules-autolinking');
  return {
    modulesFor: (platform) =>
      execFileSync(linker, ['resolve', '--platform', platform, '--json'], { cwd: app, encoding: 'utf8' }),
    read: (path) => readFileSync(join(app, path), 'utf8'),
    list: (path) => readdirSync(join(app, path), { recursive: true }).map(String).sort(),
  };
}

/** Built with the current Xcode, the app ends at its launch unless its scene opens the window, and nothing else does. */
function expectScenes({ read }: Projects): void {
  expect(read('ios/Meridane/Info.plist')).toContain('<string>EXExpoAppSceneDelegate<');
  const launch = read('ios/Meridane/AppDelegate.swift');
  expect(launch).toContain('ExpoAppDelegate, ExpoReactNativeFactoryProvider {');
  expect(launch).not.toContain('UIWindow(');
}

test.concurrent('a build with accounts for pushes and updates has their files, and still starts on an iPhone', async () => {
  const android = join(folder, 'google-services.json');
  const ios = join(folder, 'GoogleService-Info.plist');
  const certificate = join(folder, 'certificate.pem');
  writeFileSync(certificate, 'the signer');
  writeFileSync(android, '{}');
  writeFileSync(ios, '<plist><dict><key>REVERSED_CLIENT_ID</key><string>test.client</string></dict></plist>');
  const projects = await generate('accounts', {
    FIREBASE_ANDROID_FILE: android,
    FIREBASE_IOS_FILE: ios,
    UPDATES_URL: 'https://updates.test',
    UPDATES_CERTIFICATE: certificate,
  });
  const { read } = projects;
  expectScenes(projects);
  expect(read('ios/Meridane/AppDelegate.swift')).toContain('FirebaseApp.configure()');
  expect(read('ios/Podfile.properties.json')).toContain('"ios.useFrameworks": "dynamic"');
  expect(read('ios/Meridane/Meridane.entitlements')).toContain('aps-environment');
  expect(read('ios/Meridane/Supporting/Expo.plist')).toContain('the signer');
  expect(read('android/app/google-services.json')).toBe('{}');
  expect(read('android/app/src/main/AndroidManifest.xml')).toContain('the signer');
});

test.concurrent('nobody starts a build that a space in the path would end', async () => {
  await expect(generate('my apps', {})).rejects.toThrow(/in a folder whose path has a space: ".*my apps/);
});

test.concurrent('the native projects hold what phones and stores ask for', async () => {
  const projects = await generate('projects', { BUILD_NUMBER: '12', APPLE_TEAM: 'TEAM123456' });
  const { read, list } = projects;
  const gradle = read('android/app/build.gradle');
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  const settings = read('ios/Meridane/Info.plist');
  const setting = (key: string) => settings.split(`<key>${key}</key>`)[1]?.trim().split('\n')[0];
  expectScenes(projects);

  // Else a store takes one upload and no second.
  expect(gradle).toMatch(/versionCode 12$/m);
  expect(setting('CFBundleVersion')).toBe('<string>12</string>');
  expect(setting('ITSAppUsesNonExemptEncryption')).toBe('<false/>');
  expect(read('ios/Meridane.xcodeproj/project.pbxproj')).toContain('DEVELOPMENT_TEAM = TEAM123456;');
  expect(gradle).toMatch(/ANDROID_KEY_STORE'\)\) \{.*signingConfig signingConfigs\.release\s/s);

  // Web pages may be plain HTTP, and packages come from the phone itself; the app's own requests stay safe.
  expect(setting('NSAllowsArbitraryLoadsInWebContent')).toBe('<true/>');
  expect(setting('NSAllowsLocalNetworking')).toBe('<true/>');
  expect(setting('NSAllowsArbitraryLoads')).toBe('<false/>');

  // Without these the app doesn't build, nor does Xcode's window find what builds the file server.
  expect(read('android/gradle.properties')).toContain('pickFirsts=**/libc++_shared.so');
  expect(read('android/gradle.properties')).toContain('jvmargs=-Xmx4096m -XX:MaxMetaspaceSize=1536m');
  expect(read('ios/Podfile')).toMatch(/post_install do .*'cmake'.*\$PATH:\/opt\/homebrew\/bin/s);
  // An Apple team that isn't paid for can't sign it.
  expect(read('ios/Meridane/Meridane.entitlements')).not.toContain('aps-environment');

  // Else a first build can lack libraries of the file server.
  expect(read('android/build.gradle')).toMatch(/\^merge\(\\w\+\)JniLibFolders\$.*'externalNativeBuild'/s);

  // Without these no package loads in a release.
  expect(manifest).toContain('@xml/network_rules');
  expect(read('android/app/src/main/res/xml/network_rules.xml')).toContain('>localhost<');

  // Until the app draws, Android stretches a picture that stands alone, and an iPhone leaves out one that is missing.
  const pictures = list('android/app/src/main/res');
  expect(pictures.filter((path) => path.includes('splashscreen_logo'))).toEqual([
    'drawable/splashscreen_logo.xml',
  ]);
  expect(pictures).toContain('drawable-xxhdpi/launch_picture.png');
  const launchScreen = read('ios/Meridane/SplashScreen.storyboard');
  const [, picture] = /<imageView [^>]*image="(\w+)"/.exec(launchScreen) ?? [];
  expect(list(`ios/Meridane/Images.xcassets/${picture}.imageset`)).toEqual(['Contents.json', 'launch.png']);
  expect(read('android/app/src/main/res/values/styles.xml')).toContain('windowLightStatusBar">true<');
  // Of any other picture, the status bar shows the outline alone: a disc.
  expect(manifest).toMatch(
    /notifications.default_notification_icon" android:resource="@drawable\/notification_icon"/,
  );

  // Else another font size closes what is open, and an old push opens its page at each return.
  expect(manifest).toMatch(/configChanges="[^"]*\borientation\b[^"]*\|fontScale\|navigation\|touchscreen\b/);
  expect(read('android/app/src/main/java/training/meridane/app/MainActivity.kt')).toMatch(
    /savedInstanceState != null.*removeExtra\("google\.message_id"\).*super\.onCreate/s,
  );
  // Else a push that opens an app which Android had ended leads nowhere.
  expect(read('android/gradle.properties')).toContain('EX_UPDATES_ANDROID_DELAY_LOAD_APP=false');

  // Else the next user finds web pages signed in.
  for (const platform of ['android', 'apple'] as const) {
    expect(projects.modulesFor(platform)).toContain('WebDataModule');
  }
  // Else they play on aloud when the headphones are pulled out.
  expect(projects.modulesFor('android')).toContain('HeadphonesModule');

  // An iPhone ends an app that asks without a text; a library's plugin may put its own general one in place of ours.
  const reasons = [...settings.matchAll(/<key>NS(\w+)UsageDescription<\/key>\s*<string>(.*?)</g)];
  expect(Object.fromEntries(reasons.map(([, name, text]) => [name, text]))).toEqual({
    Camera: expect.stringMatching(/codes.*pictures.*tips/),
    Microphone: expect.stringContaining('tips'),
    PhotoLibrary: expect.stringContaining('choose'),
  });
  // Else links to them do nothing in web pages.
  const [, schemes] = /LSApplicationQueriesSchemes<\/key>\s*<array>(.*?)<\/array>/s.exec(settings) ?? [];
  for (const scheme of ['mailto', 'tel']) {
    expect(schemes).toContain(`<string>${scheme}<`);
    expect(manifest).toContain(`<data android:scheme="${scheme}"/>`);
  }
  expect(settings).toMatch(/UIBackgroundModes<\/key>\s*<array>\s*<string>audio/);
  for (const permission of ['CAMERA', 'RECORD_AUDIO', 'FOREGROUND_SERVICE_MEDIA_PLAYBACK']) {
    expect(manifest).toContain(`"android.permission.${permission}"/>`);
  }
  // Else a store hides the app from tablets that lack one of them.
  for (const hardware of ['camera', 'camera.autofocus', 'microphone']) {
    expect(manifest).toContain(`"android.hardware.${hardware}" android:required="false"/>`);
  }
});
