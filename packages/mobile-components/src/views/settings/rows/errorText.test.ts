/*
 * Checks that `errorText` gives a string for plain objects, errors, texts, circular objects and
 * values JSON refuses.
 */
import { expect, test } from 'vitest';
import { errorText } from './errorText';

const circular: Record<string, unknown> = { message: 'Round' };
// Closing the circle makes `JSON.stringify` throw, so just the message is left, behind the dash.
circular.self = circular;

test.each([
  [{ status: 500, message: 'Down' }, '{"status":500,"message":"Down"}-Down'],
  [new Error('Broken'), '{}-Broken'],
  ['plain', '"plain"'],
  [circular, '-Round'],
  [10n, ''],
])('whatever was thrown gives a text: %#', (thrown, text) => expect(errorText(thrown)).toBe(text));
