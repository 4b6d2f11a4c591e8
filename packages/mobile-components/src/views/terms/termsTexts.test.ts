/*
 * Gives the text and the address of the terms the same value in each case, and expects both to
 * choose alike.
 */
import { initialState } from '@meridane/core/state/rootState';
import { expect, test } from 'vitest';
import { getTermsAddress, getTermsText } from './termsTexts';

test.each([
  ['in several languages', { fr: 'Conditions', en: 'Terms' }, 'Terms'],
  ['in none of the reader’s languages', { de: 'Bedingungen' }, undefined],
  ['that are one text', 'Terms', 'Terms'],
  ['that are empty', '', undefined],
])('terms %s', (_name, terms, shown) => {
  const appContext = { ...initialState.appContext, tosContent: terms, tosUrl: terms };
  const state = { ...initialState, appContext };
  expect(getTermsAddress(state)).toBe(shown);
  // With nothing to show, the text falls back to the edition's, so only the address is compared.
  if (shown) expect(getTermsText(state)).toBe(shown);
});
