/*
 * Checks when a lesson stops being a user of a downloaded package. The file first enters the slice
 * through a resolved FETCH_FILE, with lessons a and b as its users, and then a is queued again
 * with other chapters.
 */
import type { LessonRecord } from '@meridane/core/lessons/records';
import { FETCH_FILE, QUEUE_LESSONS_MEDIAS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { expect, it } from 'vitest';
import { offlineFiles } from './offlineFiles';

const archive = 'https://cdn.example/package.zip';
const page = { type: 'scorm-offline', scormContent: { url: archive } } as const;

it.each<[what: string, chapters: LessonRecord['chapters'], users: readonly string[]]>([
  ['a chapter', [page], ['a', 'b']],
  ['a page', [{ contentPages: [page] }], ['a', 'b']],
  ['nothing', [{ name: 'Rewritten' }], ['b']],
])('a package stays a lesson’s own while it is named by %s of it', (_, chapters, users) => {
  const file = { fileUrl: archive, fileExtension: 'zip', ids: ['a', 'b'], size: 1, localFileName: 'p.zip' };
  const downloaded = offlineFiles(undefined, { type: resolve(FETCH_FILE), payload: file });
  // Only a is queued, so b stays a user in each case.
  const lessons = [{ _id: 'a', chapters }];
  expect(offlineFiles(downloaded, { type: QUEUE_LESSONS_MEDIAS, lessons }).files[archive].ids).toEqual(users);
});
