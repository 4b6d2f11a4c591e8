import type { RemoteEvents } from './types';

export { getDuration, getPosition, loadTrack, pause, play, seekTo, trackEvents, unloadTrack } from './player';
export type { AudioTrack, RemoteEvents, TrackEvents } from './types';

/**
 * The phone's player answers its remote controls itself, also while the script sleeps: it plays, pauses, seeks, jumps by
 * ten seconds and stops at both ends. So there is nothing to tell a service of ours.
 */
export function registerPlaybackService(_service: () => Promise<void>): void {}

export function onRemoteEvent<E extends keyof RemoteEvents>(
  _event: E,
  _listener: (data: RemoteEvents[E]) => void,
): void {}
