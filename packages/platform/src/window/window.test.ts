import { expect, it, vi } from 'vitest';

const phone = vi.hoisted(() => ({ window: {}, screen: {} }));
vi.mock('react-native', () => ({ Dimensions: { get: (name: keyof typeof phone) => phone[name] } }));
vi.mock('react-native-safe-area-context', () => ({}));
vi.mock('expo-screen-orientation', () => ({
  Orientation: { LANDSCAPE_RIGHT: 4 },
  OrientationLock: {},
  getOrientationAsync: async () => 4,
}));

// By its whole name: tests otherwise get the browser's module.
const { getOrientation } = await vi.importActual<typeof import('./index')>('./index.ts');

it.each([
  ['a phone on its side', [740, 360], [740, 360], 'LANDSCAPE'],
  ['one that leaves its bars out of the window', [485, 296], [533, 320], 'LANDSCAPE'],
  ['the upper half of an upright phone', [360, 320], [360, 640], 'PORTRAIT'],
  ['two thirds of a tablet on its side', [981, 1024], [1366, 1024], 'PORTRAIT'],
])('%s', async (_name, [width, height], [screenWidth, screenHeight], orientation) => {
  Object.assign(phone.window, { width, height });
  Object.assign(phone.screen, { width: screenWidth, height: screenHeight });
  expect(await getOrientation()).toBe(orientation);
});
