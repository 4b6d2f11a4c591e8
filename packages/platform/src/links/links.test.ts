import { expect, it, vi } from 'vitest';
import { linkTarget } from './schemes';

// Android from 11 on answers only about the schemes that the app has declared.
vi.mock('react-native', () => ({ Linking: { canOpenURL: async (url: string) => url.startsWith('https:') } }));

// By its whole name: tests otherwise get the browser's module.
const { canOpenAddress, mustOpenOutside } = await vi.importActual<typeof import('./index')>('./index.ts');

it('a phone that opens safe web addresses opens plain ones too', async () => {
  const addresses = ['http://a.example', 'HTTP://a.example', 'https://a.example', 'other://http:'];
  expect(await Promise.all(addresses.map(canOpenAddress))).toEqual([true, true, true, false]);
});

it('Android leaves plain pages of the web to the browser, and keeps what the phone serves itself', () => {
  vi.stubGlobal('__DEV__', false);
  const pages = [
    'HTTP://a.example',
    'http://localhost.example/a',
    'http://localhost:80/a',
    'https://a.example',
  ];
  expect(pages.map(mustOpenOutside)).toEqual([true, true, false, false]);
});

it.each([
  ['Mailto:A@b.example', 'mailto:A@b.example'],
  [' www.a.example ', 'https://www.a.example'],
  ['a.example:8080/b', 'https://a.example:8080/b'],
  ['//a.example', 'https://a.example'],
  ['JavaScript:alert(1)', undefined],
  ['file:///a', undefined],
  ['', undefined],
])('the link %j leads to %s', (link, target) => expect(linkTarget(link)).toBe(target));
