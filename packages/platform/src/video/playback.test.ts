import type { VideoPlayer } from 'expo-video';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { followPlayer } from './playback';

const phone = vi.hoisted(() => ({ isLeft: false, tell() {} }));
vi.mock('../appState', () => ({
  isInBackground: () => phone.isLeft,
  onAppStateChange(listener: () => void) {
    phone.tell = listener;
    return () => undefined;
  },
}));

beforeEach(() => {
  vi.useFakeTimers();
  phone.isLeft = false;
});
afterEach(() => void vi.useRealTimers());

const PLAYING = { paused: false, muted: false, progressUpdateInterval: 200 };

/** A loaded player that has been told to play. */
function playing() {
  const listeners = new Map<string, (event?: object) => void>();
  const player = {
    status: 'readyToPlay',
    playing: true,
    duration: 12,
    currentTime: 0,
    pause: vi.fn(),
    addListener(name: string, listener: () => void) {
      listeners.set(name, listener);
      return { remove: () => listeners.delete(name) };
    },
  };
  const events = { onProgress: vi.fn(), onEnd: vi.fn(), onError: vi.fn(), onInterrupted: vi.fn() };
  const start = vi.fn();
  const playback = followPlayer(player as unknown as VideoPlayer, start, () => events);
  const tell = (name: string, event?: object) => listeners.get(name)?.(event);
  playback.set(PLAYING);
  tell('statusChange', { status: 'readyToPlay' });
  return { player, playback, events, start, tell };
}

test('what was on its way at a seek is not reported, and an old end does not stop the playing', () => {
  const { playback, events, start, tell } = playing();
  playback.seek(2);
  tell('timeUpdate', { currentTime: 11.9 });
  tell('playToEnd');
  tell('timeUpdate', { currentTime: 2.1 });
  expect(events.onProgress.mock.calls).toEqual([[{ currentTime: 2.1 }]]);
  expect(events.onEnd).not.toHaveBeenCalled();
  expect(start).toHaveBeenCalledTimes(2);

  playback.seek(50);
  tell('playToEnd');
  expect(events.onEnd).toHaveBeenCalledOnce();
});

test('a film that is started at its very end has ended, and does not begin anew', () => {
  const { playback, events, start } = playing();
  playback.set({ ...PLAYING, paused: true });
  playback.seek(11.999);
  playback.set(PLAYING);
  expect(events.onEnd).toHaveBeenCalledOnce();
  expect(start).toHaveBeenCalledOnce();
});

test.each([
  ['readyToPlay', 1],
  ['loading', 0],
])('a player that rests by itself while %s is reported %i times', (status, times) => {
  const { player, events, tell } = playing();
  Object.assign(player, { playing: false, status });
  tell('playingChange');
  vi.runAllTimers();
  expect(events.onInterrupted).toHaveBeenCalledTimes(times);
});

test.each(['loading', 'waiting for data'])('a film that is %s as the app is left stays silent', (state) => {
  phone.isLeft = state === 'loading';
  const { player, events, start } = playing();
  if (state !== 'loading') {
    expect(start).toHaveBeenCalledOnce();
    start.mockClear();
    phone.isLeft = true;
    phone.tell();
    expect(player.pause).toHaveBeenCalled();
  }
  expect(start).not.toHaveBeenCalled();
  expect(events.onInterrupted).toHaveBeenCalledOnce();
});

test('an error gives no token away', () => {
  const { events, tell } = playing();
  tell('statusChange', {
    status: 'error',
    error: { message: 'No "https://a/b.mp4?access_token=secret" (404)' },
  });
  expect(events.onError).toHaveBeenCalledWith(new Error('No "https://a/b.mp4" (404)'));
});
