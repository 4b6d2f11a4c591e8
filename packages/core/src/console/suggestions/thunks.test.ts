/*
 * Accepts a pending suggestion and fetches the list again, to show that the decision was stored.
 */
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { UPDATE_SUGGESTION } from '../../state/actionTypes';
import { resolve } from '../../state/lifecycle';
import { fetchSuggestions, updateSuggestion } from './thunks';

test('a suggestion is decided', async () => {
  const { last } = await openConsole();
  const [pending] = await answerTo(fetchSuggestions());
  const accepted = { ...pending, status: 'accepted' };
  await run(updateSuggestion(accepted));
  // `toBe` asks for the very object that was passed in: the resolved action carries the record as
  // sent, not a copy.
  expect(last(resolve(UPDATE_SUGGESTION))?.originalData).toBe(accepted);
  expect((await answerTo(fetchSuggestions()))[0]).toMatchObject({ _id: pending._id, status: 'accepted' });
});
