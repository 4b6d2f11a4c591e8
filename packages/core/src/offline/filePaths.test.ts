import { playPhone } from '@meridane/platform/device/index.web';
import { documentFolder, exists, makeFolder, readText, writeText } from '@meridane/platform/files';
import { firstValueFrom } from 'rxjs';
import { afterEach, expect, test } from 'vitest';
import {
  getFileNameFromUrl,
  getFilePathWithoutPrefixAndroid,
  getFilePathWithPrefixAndroid,
  getLocalFileUrlFromName,
  getPathFileName,
  getPathFolder,
  isValidImageLocalPath,
  moveFileToFileDir,
} from './filePaths';
import { getHumanFileSize } from './fileSize';

afterEach(() => playPhone('android'));

test.each([
  [999, '999 B'],
  [1500, '1.5 kB'],
  [-1500, '-1.5 kB'],
  [200 * 1024 * 1024, '209.7 MB'],
  [1e28, '10000.0 YB'],
])('%d bytes read %s', (bytes, text) => expect(getHumanFileSize(bytes)).toBe(text));

test('paths come apart at their last slash', () => {
  expect(['/a/b.mp4', 'c:\\a\\b.mp4', 'b.mp4', undefined].map(getPathFileName)).toEqual([
    'b.mp4',
    'b.mp4',
    'b.mp4',
    '',
  ]);
  expect(['/a/b.mp4', 'b.mp4', undefined].map(getPathFolder)).toEqual(['/a', '', '']);
  expect(['https://cdn/b.mp4?x=1', 'b.mp4', 7].map(getFileNameFromUrl)).toEqual(['b.mp4?x=1', 'b.mp4', 7]);
  expect(['/a/b.jpeg', '/a/b.PNG', '/a/jpg', null].map(isValidImageLocalPath)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

test('Android wants addresses, iPhones want paths', () => {
  const inDocuments = `${documentFolder()}/b.mp4`;
  expect(getLocalFileUrlFromName('https://cdn/a/b.mp4')).toBe(`file://${inDocuments}`);
  expect(getFilePathWithPrefixAndroid('file:///b')).toBe('file:///b');
  expect(getFilePathWithoutPrefixAndroid('file:///b')).toBe('/b');
  playPhone('ios');
  expect(getLocalFileUrlFromName('https://cdn/a/b.mp4')).toBe(inDocuments);
  expect(getFilePathWithoutPrefixAndroid('file:///b')).toBe('file:///b');
});

test('a file moves into the document folder, and stays when it is there already', async () => {
  await makeFolder(`${documentFolder()}/new`);
  await writeText(`${documentFolder()}/new/clip.mp4`, 'clip');
  const path = await firstValueFrom(moveFileToFileDir(`file://${documentFolder()}/new/clip.mp4`));
  expect(path).toBe(`${documentFolder()}/clip.mp4`);
  expect(await exists(`${documentFolder()}/new/clip.mp4`)).toBe(false);
  await firstValueFrom(moveFileToFileDir(path));
  expect(await readText(path)).toBe('clip');
});
