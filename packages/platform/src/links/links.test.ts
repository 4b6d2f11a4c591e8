import { expect, it, vi } from 'vitest';

// Android from 11 on answers only about the schemes that the app has declared.
vi.mock('react-native', () => ({ Linking: { canOpenURL: async (url: string) => url.startsWith('https:') } }));

// By its whole name: tests otherwise get the browser's module.
const { canOpenAddress } = await vi.importActual<typeof import('./index')>('./index.ts');

it('a phone that opens safe web addresses opens plain ones too', async () => {
  const addresses = ['http://a.example', 'HTTP://a.example', 'https://a.example', 'other://http:'];
  expect(await Promise.all(addresses.map(canOpenAddress))).toEqual([true, true, true, false]);
});
