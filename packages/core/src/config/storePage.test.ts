/*
 * Checks when a store version counts as newer than the running one, and whose store page is
 * chosen.
 */
import { expect, test } from 'vitest';
import { setEdition } from './edition';
import { getStorePage, hasNewerVersion } from './storePage';

test.each([
  ['2.3.0', '2.4.0', true],
  ['2.9.0', '2.10.0', true],
  ['2.4.0-beta.1', '2.4.0', true],
  ['2.4.0', '2.4.0', false],
  ['2.5.0', '2.4.0', false],
  ['2.3.0', 'Varies with device', false],
  ['nightly', '2.4.0', false],
  ['2.3.0', undefined, false],
])('running %s, with %s in the store: a newer version is %s', (running, version, expected) => {
  // The iOS version is higher than the running ones, so reading the wrong platform's entry would
  // turn the row with 2.5.0 true.
  expect(hasNewerVersion({ android: { version }, ios: { version: '99.0.0' } }, running)).toBe(expected);
});

test('the store page is the organisation’s, else the edition’s', () => {
  setEdition({ storePages: { android: 'edition', ios: 'other' } });
  expect(getStorePage({ android: { storeUrl: 'own' } })).toBe('own');
  expect(getStorePage({ ios: { storeUrl: 'other' } })).toBe('edition');
});
