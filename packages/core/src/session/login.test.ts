import { afterEach, describe, expect, test } from 'vitest';
import { setEdition } from '../config/edition';
import { isEmailValid, isPasswordValid } from './credentials';
import { tokenOfRedirect } from './signOnRedirect';

test.each([
  ['maya@orlanta.example', true],
  ['maya+shop@orlanta.example', true],
  ['maya@orlanta', false],
  ['ma ya@orlanta.example', false],
  ['maya@orlanta.example ', false],
  ['', false],
])('the address "%s" is valid: %s', (email, isValid) => {
  expect(isEmailValid(email)).toBe(isValid);
});

test.each([
  ['abcdefgh', false],
  ['abcdefg1', true],
  ['abcdeF1', false],
  ['éééééééé', false],
  ['éééééééa', true],
  ['abcdefg ', false],
  ['abc def1', true],
])('the password "%s" is strong enough: %s', (password, isValid) => {
  expect(isPasswordValid(password)).toBe(isValid);
});

test('an organisation can ask for more', () => {
  expect(isPasswordValid('abcdefg1', 9)).toBe(false);
  expect(isPasswordValid('abcdefg1', 8, 3)).toBe(false);
  expect(isPasswordValid('', 0, 0)).toBe(false);
});

describe('the redirect that ends a sign-on', () => {
  afterEach(() => setEdition({}));

  test.each([
    ['https://app.example?token=a', 'https://app.example', 'a'],
    ['https://app.example/?token=a%2Bb&more=1', 'https://app.example', 'a+b'],
    ['https://app.example/?token=a', 'app.example', 'a'],
    ['http://app.example/?token=a', 'app.example', undefined],
    ['https://app.example/login?token=a', 'https://app.example', undefined],
    ['https://app.example.evil.example/?token=a', 'https://app.example', undefined],
    ['https://idp.example/?back=https://app.example/?token=a', 'https://app.example', undefined],
    ['https://app.example/?token=a', '', undefined],
    ['https://app.example/?token=a', undefined, undefined],
    ['https://app.example/?token=a', ['https://other.example', 'https://app.example'], undefined],
    ['https://app.example/?token=a', ['https://other.example', 'https://app.example/'], 'a'],
    ['https://web.maker.example/m/?token=a', undefined, 'a'],
    ['https://maker.example/?token=a', undefined, 'a'],
    ['https://maker.example/other?token=a', undefined, undefined],
    ['https://notmaker.example/?token=a', undefined, undefined],
    ['about:blank', 'https://app.example', undefined],
  ])('%s with the web app at %s gives %s', (address, webAppUrl, token) => {
    setEdition({ webDomain: 'maker.example' });
    expect(tokenOfRedirect(address, webAppUrl)).toBe(token);
  });
});
