// What a phone shows until the app draws: the generated projects have the template's grid there, or nothing.
const { copyFile, mkdir, rm, writeFile } = require('node:fs/promises');
const { join } = require('node:path');
const {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withDangerousMod,
} = require('expo/config-plugins');

/** Three pixels to a point. */
const pictureOf = ({ projectRoot }) => join(projectRoot, 'assets/launch.png');

/** A picture alone would be stretched over the whole screen. */
const CENTRED = `<layer-list xmlns:android="http://schemas.android.com/apk/res/android">
  <item android:drawable="@color/splashscreen_background" />
  <item><bitmap android:gravity="center" android:src="@drawable/launch_picture" /></item>
</layer-list>
`;

async function writeForAndroid(project) {
  const resources = join(project.modRequest.platformProjectRoot, 'app/src/main/res');
  // Beside a picture for the screen's density, the phone would pass over the one for all.
  for (const density of ['mdpi', 'hdpi', 'xhdpi', 'xxhdpi', 'xxxhdpi']) {
    await rm(join(resources, `drawable-${density}/splashscreen_logo.png`), { force: true });
  }
  await copyFile(pictureOf(project.modRequest), join(resources, 'drawable-xxhdpi/launch_picture.png'));
  await writeFile(join(resources, 'drawable/splashscreen_logo.xml'), CENTRED);
  return project;
}

/** Notifications of the app itself show the picture too. */
const withLargeIcon = (config) =>
  withAndroidManifest(config, (manifest) => {
    AndroidConfig.Manifest.addMetaDataItemToMainApplication(
      AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults),
      'expo.modules.notifications.large_notification_icon',
      '@drawable/launch_picture',
      'resource',
    );
    return manifest;
  });

/** Else the clock is white on white. Once the app draws, it says itself what can be read on its pages. */
const withDarkClock = (config) =>
  withAndroidStyles(config, (styles) => {
    styles.modResults = AndroidConfig.Styles.assignStylesValue(styles.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'android:windowLightStatusBar',
      value: 'true',
    });
    return styles;
  });

/** The template's launch screen names a picture that it doesn't bring. */
async function writeForIos(project) {
  const { platformProjectRoot, projectName } = project.modRequest;
  const pictures = join(platformProjectRoot, projectName, 'Images.xcassets/SplashScreen.imageset');
  const contents = {
    images: [{ idiom: 'universal', filename: 'launch.png', scale: '3x' }],
    info: { version: 1, author: 'xcode' },
  };
  await mkdir(pictures, { recursive: true });
  await copyFile(pictureOf(project.modRequest), join(pictures, 'launch.png'));
  await writeFile(join(pictures, 'Contents.json'), JSON.stringify(contents, null, 2));
  return project;
}

module.exports = (config) =>
  withDarkClock(
    withLargeIcon(
      withDangerousMod(withDangerousMod(config, ['android', writeForAndroid]), ['ios', writeForIos]),
    ),
  );
