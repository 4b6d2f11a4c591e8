import type { AudioPlayer, AudioStatus } from 'expo-audio';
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

test.each([
  ['a short sound stays silent', undefined, false],
  ['one of the lock screen plays', { title: 'Drills' }, true],
])('where the phone starts a player that the app has paused, %s', (_what, label, plays) => {
  let follow = (_status: Partial<AudioStatus>) => {};
  const player = {
    playing: false,
    play: () => change(true),
    pause: () => change(false),
    addListener(_event: string, listener: typeof follow) {
      follow = listener;
    },
    setActiveForLockScreen() {},
  };
  function change(playing: boolean) {
    player.playing = playing;
    follow({ playing, currentTime: 1 });
  }
  const sound = soundOf(player as unknown as AudioPlayer, label);
  sound.play();
  expect(player.playing).toBe(true);
  sound.pause();
  player.play();
  expect(player.playing).toBe(plays);
});
