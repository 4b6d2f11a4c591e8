import { cpSync, existsSync, mkdtempSync, readdirSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { expo, ROOT } from '../programs';

let folder = '';
beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), 'meridane-'));
});
afterAll(() => rmSync(folder, { recursive: true, force: true }));

test.concurrent('the app bundles for Android and iOS', async () => {
  const out = join(folder, 'bundles');
  await expo(['export', '--platform', 'android', '--platform', 'ios', '--output-dir', out]);
  for (const phone of ['android', 'ios']) {
    expect(readdirSync(join(out, '_expo/static/js', phone))).toEqual([
      expect.stringMatching(/^index-.*\.hbc$/),
    ]);
  }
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
});
