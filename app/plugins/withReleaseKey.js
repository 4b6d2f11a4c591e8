// The generated Android project signs a release with the key of its template, which no store takes.
const { withAppBuildGradle } = require('expo/config-plugins');

/** Key and passwords stay out of the project: Gradle reads them when it builds. */
const RELEASE_KEY = `
if (System.getenv('ANDROID_KEY_STORE')) {
    android {
        signingConfigs {
            release {
                storeFile file(System.getenv('ANDROID_KEY_STORE'))
                storePassword System.getenv('ANDROID_KEY_STORE_PASSWORD')
                keyAlias System.getenv('ANDROID_KEY_ALIAS')
                keyPassword System.getenv('ANDROID_KEY_PASSWORD')
            }
        }
        buildTypes {
            release {
                signingConfig signingConfigs.release
            }
        }
    }
}
`;

module.exports = (config) =>
  withAppBuildGradle(config, (project) => {
    const gradle = project.modResults;
    if (!gradle.contents.includes(RELEASE_KEY)) gradle.contents += RELEASE_KEY;
    return project;
  });
