import { expect, it, vi } from 'vitest';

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
