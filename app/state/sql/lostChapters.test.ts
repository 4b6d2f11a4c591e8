import { fetchAllPrivateLessons, fetchLesson } from '@meridane/core/lessons/thunks';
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
