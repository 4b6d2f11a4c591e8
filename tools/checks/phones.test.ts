import { execFile } from 'node:child_process';
import {
  cpSync,
  existsSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openingTheShop } from '../../server/src/content/additions/opening';
import { withLevelsSeen } from '../../server/src/content/avatars';
import { sampleContent } from '../../server/src/content/sample';
import { runsOf } from '../../server/src/routes/activeLessons';
import { sharesOf } from '../../server/src/routes/lessons';
import { pushKeysOf } from '../../server/src/routes/profile';
import { type LearningServer, startServer } from '../../server/src/server';
import { uncalledPlatformFiles } from '../phone/calls';
import { RELEASE_SETTINGS } from '../phone/release';
import { expo, ROOT, run } from '../programs';

let folder = '';
beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), 'meridane-'));
});
afterAll(() => rmSync(folder, { recursive: true, force: true }));

const PHONES = ['android', 'ios'] as const;

type Phone = (typeof PHONES)[number];

/** Gives the path of a phone's script. */
async function bundle(): Promise<(phone: Phone) => string> {
  const out = join(folder, 'scripts');
  const platforms = PHONES.flatMap((phone) => ['--platform', phone]);
  await expo(['export', ...platforms, '--output-dir', out, '--no-bytecode', '--source-maps'], {
    env: RELEASE_SETTINGS,
  });
  return (phone) => {
    const place = join(out, '_expo/static/js', phone);
    return join(place, readdirSync(place).find((file) => file.endsWith('.js')) ?? '');
  };
}

const COMPILER = join(
  ROOT,
  'node_modules/hermes-compiler/hermesc',
  process.platform === 'darwin' ? 'osx-bin' : 'linux64-bin',
  'hermesc',
);

/** As a native build does after bundling. Asked for bytecode, the bundler would translate every file a second time. */
const compile = (script: string) =>
  promisify(execFile)(COMPILER, ['-w', '-emit-binary', '-out', `${script}.hbc`, script]);

/** What no screen of a phone calls: it serves the management console, or a page that frames the app. */
const UNCALLED = [
  'designTool/index.ts',
  'filePicker/chooseFiles.ts',
  'filePicker/index.ts',
  'parentPage/index.ts',
];
/** An iPhone's web view shows documents itself. */
const UNCALLED_ON = { android: UNCALLED, ios: [...UNCALLED, 'pdfView/index.tsx'] };

/** Plays stories against a server of their own; gives it once they are over. */
async function against(stories: (server: LearningServer) => Promise<void>): Promise<LearningServer> {
  const server = await startServer({ content: withLevelsSeen(sampleContent()) });
  await stories(server).finally(() => server.close());
  expect(server.complaints()).toEqual([]);
  return server;
}

const storedTypes = (server: LearningServer) =>
  server
    .received('PUT /uploads/*')
    .flatMap(({ status, headers }) => (status === 200 ? headers['content-type'] : []));

async function playOn(phone: Phone, script: string): Promise<void> {
  const disk = (name: string) => join(folder, `${phone}-${name}`);
  const play = (story: string, on: string, { url }: LearningServer) =>
    run('tsx', [join(ROOT, 'tools/phone/play.ts'), phone, story, script, disk(on), url]);

  const [learnt, visited] = await Promise.all([
    against(async (server) => {
      const takeUploads = server.disturb('PUT /uploads/*', { kind: 'refuse', status: 500 });
      await play('learn', 'first', server);
      takeUploads();
      // An update of the app moves its folders on an iPhone.
      if (phone === 'ios') renameSync(disk('first'), disk('moved'));
      await play('return', phone === 'ios' ? 'moved' : 'first', server);
    }),
    against((server) => play('visit', 'second', server)),
  ]);

  const runs = [...runsOf(learnt.state).values()].filter(({ _lessonId }) => _lessonId === openingTheShop._id);
  expect(runs).toMatchObject([{ entryQuizzAnswers: { length: 2 }, answers: { length: 4 } }]);
  expect(sharesOf(learnt.state).size).toBe(1);
  expect([...pushKeysOf(learnt.state).keys()]).toEqual([`token-of-${phone}`]);
  expect(storedTypes(learnt)).toContain(phone === 'ios' ? 'video/quicktime' : 'video/mp4');
  expect(storedTypes(visited)).toEqual(['image/jpg']);
  expect(uncalledPlatformFiles(script)).toEqual(UNCALLED_ON[phone]);
}

test.concurrent('the app bundles for Android and iOS, and its stories play there', async () => {
  const scriptOf = await bundle();
  await Promise.all(PHONES.flatMap((phone) => [compile(scriptOf(phone)), playOn(phone, scriptOf(phone))]));
});

/** A copy of the app, so that a developer's own generated projects and settings stay as they are. */
function checkOut(name: string): string {
  const copy = join(folder, name);
  const leftOut = /\/(node_modules|android|ios|\.expo|\.env[^/]*)$/;
  cpSync(join(ROOT, 'app'), join(copy, 'app'), { recursive: true, filter: (path) => !leftOut.test(path) });
  cpSync(join(ROOT, 'package.json'), join(copy, 'package.json'));
  symlinkSync(join(ROOT, 'node_modules'), join(copy, 'node_modules'));
  return copy;
}

test.concurrent('a release needs an https: server, and gets the one that is named now', async () => {
  const app = join(checkOut('release'), 'app');
  const out = join(app, 'release.js');
  /** As Gradle and Xcode ask for it, but of one file. */
  const release = async (phone: string, address?: string) => {
    if (address) writeFileSync(join(app, '.env.production'), `EXPO_PUBLIC_SERVER=${address}`);
    const files = ['--entry-file', join(app, 'serverAddress.ts'), '--bundle-output', out];
    await expo(['export:embed', '--platform', phone, '--dev', 'false', '--max-workers', '1', ...files], {
      folder: app,
      env: { EXPO_NO_DOTENV: '0' },
    });
    return readFileSync(out, 'utf8');
  };
  await expect(release('android')).rejects.toThrow(/needs the https: address .* is not set/);
  await expect(release('ios', 'http://first.test')).rejects.toThrow(/needs the https: address/);
  for (const address of ['https://first.test', 'https://second.test']) {
    expect(await release('ios', address)).toContain(address);
  }
});

test.concurrent('the native projects can be generated', async () => {
  const copy = checkOut('projects');
  await expo(['prebuild', '--no-install'], { folder: join(copy, 'app') });
  expect(existsSync(join(copy, 'app/android/app/build.gradle'))).toBe(true);
  expect(existsSync(join(copy, 'app/ios/Podfile'))).toBe(true);

  // Without these the PDF view doesn't build, and no package loads in a release.
  const android = (path: string) => readFileSync(join(copy, 'app/android', path), 'utf8');
  expect(android('gradle.properties')).toContain('pickFirsts=**/libc++_shared.so');
  expect(android('app/src/main/AndroidManifest.xml')).toContain('@xml/network_rules');
  expect(android('app/src/main/res/xml/network_rules.xml')).toContain('>localhost<');

  // Until the app draws, Android stretches a picture that stands alone, and an iPhone leaves out one that is missing.
  const pictures = readdirSync(join(copy, 'app/android/app/src/main/res'), { recursive: true }).map(String);
  expect(pictures.filter((path) => path.includes('splashscreen_logo'))).toEqual([
    'drawable/splashscreen_logo.xml',
  ]);
  expect(pictures).toContain('drawable-xxhdpi/launch_picture.png');
  const launchScreen = readFileSync(join(copy, 'app/ios/Meridane/SplashScreen.storyboard'), 'utf8');
  const [, picture] = /<imageView [^>]*image="(\w+)"/.exec(launchScreen) ?? [];
  expect(readdirSync(join(copy, `app/ios/Meridane/Images.xcassets/${picture}.imageset`)).sort()).toEqual([
    'Contents.json',
    'launch.png',
  ]);
  // Of any other picture, the status bar shows the outline alone: a disc.
  expect(android('app/src/main/AndroidManifest.xml')).toMatch(
    /notifications.default_notification_icon" android:resource="@drawable\/notification_icon"/,
  );

  // An iPhone ends an app that asks without a text; a library's plugin may put its own general one in place of ours.
  const settings = readFileSync(join(copy, 'app/ios/Meridane/Info.plist'), 'utf8');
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
    expect(android('app/src/main/AndroidManifest.xml')).toContain(`<data android:scheme="${scheme}"/>`);
  }
  expect(settings).toMatch(/UIBackgroundModes<\/key>\s*<array>\s*<string>audio/);
  for (const permission of ['CAMERA', 'RECORD_AUDIO', 'FOREGROUND_SERVICE_MEDIA_PLAYBACK']) {
    expect(android('app/src/main/AndroidManifest.xml')).toContain(`"android.permission.${permission}"/>`);
  }
});
