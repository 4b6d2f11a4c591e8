import type { AudioPlayer } from 'expo-audio';
import { expect, test, vi } from 'vitest';
import { soundOf } from './soundOf';

test.each([
  ['https://media.test/cover.png', 'https://media.test/cover.png'],
  ['', undefined],
  ['//media.test/cover.png', undefined],
])('the lock screen is given the cover "%s" as %s', (artwork, artworkUrl) => {
  const player = { addListener: vi.fn(), setActiveForLockScreen: vi.fn() };
  soundOf(player as unknown as AudioPlayer, { title: 'Drills', artwork });
  expect(player.setActiveForLockScreen.mock.calls[0][1]).toEqual({ title: 'Drills', artworkUrl });
});
