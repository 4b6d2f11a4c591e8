// Android makes the app's screen, its activity, anew: while the app runs, and when it had ended an app that it didn't see.
const {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withGradleProperties,
  withMainActivity,
} = require('expo/config-plugins');

/** Changes that the app follows by itself, besides those that the template names: it keeps what is open. */
const FOLLOWED = ['fontScale', 'navigation', 'touchscreen'];

const withFollowedChanges = (config) =>
  withAndroidManifest(config, (manifest) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults);
    const known = activity.$['android:configChanges']?.split('|') ?? [];
    activity.$['android:configChanges'] = [...new Set([...known, ...FOLLOWED])].join('|');
    return manifest;
  });

/** The activity keeps the push that has once opened it, and the library would tell the app of it each time. */
const FORGET_PUSH = `    val isFromHistory = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) intent.removeExtra("google.message_id")`;

const withPushesOnce = (config) =>
  withMainActivity(config, (activity) => {
    activity.modResults.contents = CodeGenerator.mergeContents({
      src: activity.modResults.contents,
      newSrc: FORGET_PUSH,
      tag: 'old-push',
      anchor: /super\.onCreate\(/,
      offset: 0,
      comment: '//',
    }).contents;
    return activity;
  });

/**
 * A push that opens an app which Android had ended comes right after the activity is made. The library for updates would
 * have it wait until it is ready, and the push would be lost.
 */
const withPushesInTime = (config) =>
  withGradleProperties(config, (gradle) => {
    const { updateAndroidBuildProperty } = AndroidConfig.BuildProperties;
    updateAndroidBuildProperty(gradle.modResults, 'EX_UPDATES_ANDROID_DELAY_LOAD_APP', 'false');
    return gradle;
  });

module.exports = (config) => withPushesInTime(withPushesOnce(withFollowedChanges(config)));
