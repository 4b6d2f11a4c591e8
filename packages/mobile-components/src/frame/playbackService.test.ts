/*
 * Starts the service against a fake audio module that records its calls, then fires one remote
 * event per row and compares the record.
 */
import type { RemoteEvents } from '@meridane/platform/audioTrack/types';
import { expect, it, vi } from 'vitest';
import { playbackService } from './playbackService';

/**
 * Hoisted because `vi.mock` moves above the imports, and its factory needs this object by then.
 */
const track = vi.hoisted(() => ({
  position: 0,
  duration: 60,
  calls: [] as string[],
  listeners: new Map<string, ((data?: unknown) => unknown)[]>(),
}));

vi.mock('@meridane/platform/audioTrack', () => ({
  play: () => track.calls.push('play'),
  pause: () => track.calls.push('pause'),
  seekTo: async (position: number) => track.calls.push(`to ${position}`),
  getPosition: () => track.position,
  getDuration: () => track.duration,
  onRemoteEvent: (event: string, listener: (data?: unknown) => unknown) =>
    track.listeners.set(event, [...(track.listeners.get(event) ?? []), listener]),
}));

// With a duration of 60, a jump from 56 stops at 60 instead of 66, and one back from 6 stops at 0.
it.each<[keyof RemoteEvents, number, string, object?]>([
  ['remote-play', 0, 'play'],
  ['remote-pause', 0, 'pause'],
  ['remote-seek', 0, 'to 42', { position: 42 }],
  ['remote-jump-forward', 20, 'to 30'],
  ['remote-jump-forward', 56, 'to 60'],
  ['remote-jump-backward', 20, 'to 10'],
  ['remote-jump-backward', 6, 'to 0'],
])('answers %s at %d seconds once, however often it is started', async (event, position, call, data) => {
  vi.spyOn(console, 'debug').mockImplementation(() => undefined);
  await playbackService();
  // A second set of listeners would record each call twice. The listeners stay for the later rows.
  await playbackService();
  track.position = position;
  track.calls = [];
  await Promise.all((track.listeners.get(event) ?? []).map((listener) => listener(data)));
  expect(track.calls).toEqual([call]);
});
