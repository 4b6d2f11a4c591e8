// What the PDF view and the file server of SCORM packages need in the generated projects.
const { mkdir, writeFile } = require('node:fs/promises');
const { join } = require('node:path');
const {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withDangerousMod,
  withGradleProperties,
  withPodfile,
  withProjectBuildGradle,
} = require('expo/config-plugins');

const GRADLE = {
  // The PDF view brings a copy of the C++ library of its own.
  'android.packagingOptions.pickFirsts': '**/libc++_shared.so',
  // A release of all the libraries runs out of the memory that the template gives.
  'org.gradle.jvmargs': '-Xmx4096m -XX:MaxMetaspaceSize=1536m',
};

const withGradleSettings = (config) =>
  withGradleProperties(config, (gradle) => {
    const others = gradle.modResults.filter(({ key }) => !(key in GRADLE));
    const ours = Object.entries(GRADLE).map(([key, value]) => ({ type: 'property', key, value }));
    gradle.modResults = [...others, ...ours];
    return gradle;
  });

/**
 * The file server's build copies two libraries to where they are packed from, without telling Gradle: a first build could
 * pack before that, and the app would end at its first package.
 */
const PACK_LAST = `
subprojects {
    if (name.endsWith('react-native-static-server')) {
        tasks.configureEach { task ->
            def packing = task.name =~ /^merge(\\w+)JniLibFolders$/
            if (packing) {
                def building = 'externalNativeBuild' + packing[0][1]
                task.dependsOn(tasks.matching { it.name == building })
            }
        }
    }
}
`;

const withWholeServer = (config) =>
  withProjectBuildGradle(config, (project) => {
    const gradle = project.modResults;
    if (!gradle.contents.includes(PACK_LAST)) gradle.contents += PACK_LAST;
    return project;
  });

/** The file server is built by `cmake`, which Homebrew puts where a terminal finds it, but not Xcode's window. */
const FIND_CMAKE = `    installer.pods_project.targets.flat_map(&:build_phases).each do |phase|
      next unless phase.respond_to?(:shell_script) && phase.shell_script.include?('cmake')
      phase.shell_script = %(export PATH="$PATH:/opt/homebrew/bin"; ) + phase.shell_script
    end`;

const withCmake = (config) =>
  withPodfile(config, (podfile) => {
    podfile.modResults.contents = CodeGenerator.mergeContents({
      src: podfile.modResults.contents,
      newSrc: FIND_CMAKE,
      tag: 'cmake',
      anchor: /post_install do \|installer\|/,
      offset: 1,
      comment: '#',
    }).contents;
    return podfile;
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

module.exports = (config) => withCmake(withLocalHttp(withWholeServer(withGradleSettings(config))));
