import {
  fetchAllPrivateLessons,
  fetchAllPrivateLessonsSinceLastUpdate,
  fetchLesson,
} from '@meridane/core/lessons/thunks';
import { PULL_LESSONS_FROM_DB } from '@meridane/core/state/actionTypes';
import { openDatabase } from '@meridane/platform/sql';
import { diskAtRest } from '@meridane/tests/device';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, it, onTestFinished, vi } from 'vitest';

const sql = (statement: string) =>
  openDatabase('kavrimo-training-lesson-table.db').transaction((execute) => execute(statement));

async function openWithLessons() {
  const app = await openStore({ as: 'learner' });
  await run(fetchAllPrivateLessons());
  return { ...app, since: () => app.store.getState().lessonsPrivate.since };
}

it.each([
  ['one row', 'DELETE FROM Chapters WHERE id = (SELECT max(id) FROM Chapters)'],
  ['the table', 'DROP TABLE Chapters'],
])('fetches everything again at a start that misses %s, and only then', async (_name, loss) => {
  const { server, restart, since } = await openWithLessons();
  const answer = { _id: 'has none', chapters: [] };
  server.disturb('GET /user/lessons/*', { kind: 'refuse', status: 200, answer });
  await run(fetchLesson('alone'));
  await restart();
  expect(since()).not.toBeNull();
  await sql(loss);
  await restart();
  expect(since()).toBeNull();
});

it('fetches a lesson again whose changed chapters could not be written', async () => {
  const { since } = await openWithLessons();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await sql("CREATE TRIGGER full BEFORE INSERT ON Chapters BEGIN SELECT RAISE(FAIL, 'no room'); END");
  onTestFinished(async () => void (await sql('DROP TRIGGER full')));
  await run(fetchAllPrivateLessons());
  await diskAtRest();
  expect(since()).toBeNull();
});

it('makes a damaged database anew, and fills it', async () => {
  const { server, restart, since, store } = await openWithLessons();
  const rows = await sql('SELECT id FROM Chapters');
  // The table is no longer where the file says.
  await sql('PRAGMA writable_schema = ON');
  await sql("UPDATE sqlite_master SET rootpage = 999 WHERE name = 'Chapters'");
  await sql('PRAGMA writable_schema = RESET');
  await restart();
  expect(since()).toBeNull();
  await run(fetchAllPrivateLessonsSinceLastUpdate());
  await restart();
  expect(since()).not.toBeNull();
  expect(await sql('SELECT id FROM Chapters')).toEqual(rows);
  await server.close();
  const [lessonId] = Object.keys(store.getState().lessonsPrivate.lessonsPrivate);
  store.dispatch({ type: PULL_LESSONS_FROM_DB, lessonId });
  await expect.poll(() => store.getState().lessonsChapters.chapters[lessonId]).toBeDefined();
});
