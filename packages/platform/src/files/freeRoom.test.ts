import { afterEach, expect, it, vi } from 'vitest';
import { playPhone } from '../device/index.web';

vi.mock('@dr.pogodin/react-native-fs', () => ({}));
vi.mock('expo-file-system', () => ({ Paths: { availableDiskSpace: 228 } }));
vi.mock('expo-file-system/legacy', () => ({ getFreeDiskStorageAsync: async () => 100 }));

// By its whole name: tests otherwise get Node's module.
const { freeRoom } = await vi.importActual<typeof import('./index')>('./index.ts');

afterEach(() => playPhone('android'));

it('what an Android keeps for itself is no room for the app', async () => {
  expect(await freeRoom()).toBe(100);
  playPhone('ios');
  expect(await freeRoom()).toBe(228);
});
