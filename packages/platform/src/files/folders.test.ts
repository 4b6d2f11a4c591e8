import { expect, it, vi } from 'vitest';

let made = 0;
const Paths = {
  get document() {
    made++;
    return { uri: 'file:///data/of%20the%20app/' };
  },
};
vi.mock('@dr.pogodin/react-native-fs', () => ({}));
vi.mock('expo-file-system', () => ({ Paths }));
vi.mock('expo-file-system/legacy', () => ({}));

// By its whole name: tests otherwise get Node's module.
const { documentFolder } = await vi.importActual<typeof import('./index')>('./index.ts');

it('pictures that look for their copies make no native object each time', () => {
  expect([documentFolder(), documentFolder()]).toEqual(['/data/of the app', '/data/of the app']);
  expect(made).toBe(1);
});
