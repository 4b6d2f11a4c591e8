/*
 * Builds the configuration anew under different environment settings and searches the result as
 * text, to see that a firm's release takes its own values and none of the sample's.
 */
import { expect, it, vi } from 'vitest';

async function build(settings: Readonly<Record<string, string>>): Promise<string> {
  // The settings are read while the modules load, so a cached module would keep those of the build
  // before.
  vi.resetModules();
  for (const [name, value] of Object.entries(settings)) vi.stubEnv(name, value);
  const [{ DEFAULT_CONFIG }, { EDITION_CONFIG }] = await Promise.all([
    import('./defaultConfig'),
    import('./editionConfig'),
  ]);
  // Only after the imports, which need the settings; the next build then starts without them.
  vi.unstubAllEnvs();
  return JSON.stringify([DEFAULT_CONFIG, EDITION_CONFIG]);
}

it('a firm’s release plays films from their platforms, and has nothing of the sample firm', async () => {
  const ofTheSample = /orlanta|\.example|5f3c1a20d4b8e2a7c9/i;
  // Shows first that the pattern finds the sample firm, or its absence below would prove nothing.
  expect(await build({})).toMatch(ofTheSample);
  const release = await build({
    EXPO_PUBLIC_SERVER: 'https://learning.firm.test',
    EXPO_PUBLIC_ORGANISATION: 'organisation-1',
    EXPO_PUBLIC_CONFIGURATION: 'configuration-1',
  });
  expect(release).not.toMatch(ofTheSample);
  for (const named of [
    'https://www.youtube.com',
    'https://player.vimeo.com',
    'organisation-1',
    'configuration-1',
  ])
    expect(release).toContain(named);
});

it('a setting that a firm has left empty counts as none, and a list may have blanks', async () => {
  const release = await build({
    EXPO_PUBLIC_SERVER: 'https://learning.firm.test',
    EXPO_PUBLIC_ORGANISATION: 'organisation-1',
    EXPO_PUBLIC_WEB_SITE: '',
    EXPO_PUBLIC_DEBUG_EMAIL_DOMAINS: '',
    EXPO_PUBLIC_PARTNER_HOSTS: 'courses.one.test, courses.two.test,',
  });
  // The empty web site gives way to the server's address.
  expect(release).toContain('"webSiteUrl":"https://learning.firm.test"');
  // An empty domain would be found in everybody's address.
  expect(release).not.toContain('[""]');
  expect(release).toContain('["courses.one.test","courses.two.test"]');
});
