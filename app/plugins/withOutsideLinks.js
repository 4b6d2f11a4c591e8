// A phone tells an app which links others can open only as far as the app has named them beforehand.
const { withAndroidManifest, withInfoPlist } = require('expo/config-plugins');

/** Those that `links/schemes` of the platform gives to the phone: the page for signing on asks before it opens them. */
const SCHEMES = ['mailto', 'tel'];

const withAndroidLinks = (config) =>
  withAndroidManifest(config, (project) => {
    const { manifest } = project.modResults;
    manifest.queries ??= [{}];
    const [queries] = manifest.queries;
    const known = JSON.stringify(queries.intent ?? []);
    const missing = SCHEMES.filter((scheme) => !known.includes(`"${scheme}"`));
    const opening = { action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }] };
    queries.intent = [
      ...(queries.intent ?? []),
      ...missing.map((scheme) => ({ ...opening, data: [{ $: { 'android:scheme': scheme } }] })),
    ];
    return project;
  });

const withIosLinks = (config) =>
  withInfoPlist(config, (project) => {
    const known = project.modResults.LSApplicationQueriesSchemes ?? [];
    project.modResults.LSApplicationQueriesSchemes = [...new Set([...known, ...SCHEMES])];
    return project;
  });

module.exports = (config) => withIosLinks(withAndroidLinks(config));
