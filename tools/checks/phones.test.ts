import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { pushKeysOf } from '../../server/src/routes/profile';
import { startServer } from '../../server/src/server';
import { expo, ROOT, run } from '../programs';

let folder = '';
beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), 'meridane-'));
});
afterAll(() => rmSync(folder, { recursive: true, force: true }));

const PHONES = ['android', 'ios'] as const;

/** Gives the path of each phone's bundle. */
async function bundle(name: string, ...options: readonly string[]): Promise<readonly string[]> {
  const out = join(folder, name);
  await expo(['export', '--platform', 'android', '--platform', 'ios', '--output-dir', out, ...options]);
  return PHONES.flatMap((phone) => {
    const place = join(out, '_expo/static/js', phone);
    return readdirSync(place).map((file) => join(place, file));
  });
}

test.concurrent('the app bundles for Android and iOS; there one can log in, read lessons, and is found again', async () => {
  const compiled = expect.stringMatching(/\.hbc$/);
  expect(await bundle('compiled')).toEqual([compiled, compiled]);

  const scripts = await bundle('scripts', '--no-bytecode');
  const server = await startServer();
  const [{ login, password }] = server.state.content.people;
  const play = async (phone: string, script: string) => {
    const start = [join(ROOT, 'tools/phone/play.ts'), phone, script, join(folder, phone), server.url];
    await run('tsx', [...start, login, password]);
    await run('tsx', start);
  };
  await Promise.all(PHONES.map((phone, index) => play(phone, scripts[index] ?? '')));
  await server.close();
  expect([...pushKeysOf(server.state).keys()].sort()).toEqual(['token-of-android', 'token-of-ios']);
});

test.concurrent('the native projects can be generated', async () => {
  // In a copy, so that a developer's own generated projects stay as they are.
  const copy = join(folder, 'checkout');
  const leftOut = /\/(node_modules|android|ios|\.expo)$/;
  cpSync(join(ROOT, 'app'), join(copy, 'app'), { recursive: true, filter: (path) => !leftOut.test(path) });
  cpSync(join(ROOT, 'package.json'), join(copy, 'package.json'));
  symlinkSync(join(ROOT, 'node_modules'), join(copy, 'node_modules'));
  await expo(['prebuild', '--no-install'], join(copy, 'app'));
  expect(existsSync(join(copy, 'app/android/app/build.gradle'))).toBe(true);
  expect(existsSync(join(copy, 'app/ios/Podfile'))).toBe(true);

  // Without these the PDF view doesn't build, and no package loads in a release.
  const android = (path: string) => readFileSync(join(copy, 'app/android', path), 'utf8');
  expect(android('gradle.properties')).toContain('pickFirsts=**/libc++_shared.so');
  expect(android('app/src/main/AndroidManifest.xml')).toContain('@xml/network_rules');
  expect(android('app/src/main/res/xml/network_rules.xml')).toContain('>localhost<');
});
