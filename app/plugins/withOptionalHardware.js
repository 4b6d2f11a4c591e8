// A store hides an app from devices without the hardware that its permissions stand for, unless it says that it does without.
const { withAndroidManifest } = require('expo/config-plugins');

/** Everything but scanning and filming works without. */
const HARDWARE = ['camera', 'camera.autofocus', 'microphone'].map((name) => `android.hardware.${name}`);

module.exports = (config) =>
  withAndroidManifest(config, (project) => {
    const { manifest } = project.modResults;
    const known = manifest['uses-feature'] ?? [];
    manifest['uses-feature'] = [
      ...known.filter(({ $ }) => !HARDWARE.includes($['android:name'])),
      ...HARDWARE.map((name) => ({ $: { 'android:name': name, 'android:required': 'false' } })),
    ];
    return project;
  });
