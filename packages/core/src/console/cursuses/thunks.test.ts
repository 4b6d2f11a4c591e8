/*
 * Runs one cursus through its whole life against the test server: creation, renaming, changes to
 * its classes, and removal. The steps build on each other, since later calls use the ids in
 * earlier answers.
 */
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import * as thunks from './thunks';

test('a cursus and its classes are created, changed and removed', async () => {
  await openConsole();
  const cursus = await answerTo(thunks.createCursus({ name: 'Garden' }));
  await run(thunks.updateCursus({ ...cursus, name: 'Gardening' }));
  const first = await answerTo(thunks.createCursusClass(cursus, { name: 'Spring' }));
  const second = await answerTo(thunks.createCursusClass(cursus, { name: 'Summer' }));
  await run(thunks.updateCursusClass(cursus, { ...second, name: 'Autumn' }));
  await run(thunks.removeCursusClass(cursus, first));
  // Of the two classes only the second is left, under its new name, because the first was removed.
  expect(await answerTo(thunks.fetchCursus(cursus._id))).toMatchObject({
    name: 'Gardening',
    cursusClasses: [{ _id: second._id, name: 'Autumn' }],
  });

  await run(thunks.removeCursus(cursus));
  expect((await answerTo(thunks.refreshCursuses())).map(({ _id }) => _id)).not.toContain(cursus._id);
});
