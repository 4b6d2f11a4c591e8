import type { PermissionName, PermissionStatus } from './types';

export { PERMISSIONS } from './types';
export type { PermissionName, PermissionStatus };

const STATUS: Readonly<Record<PermissionState, PermissionStatus>> = {
  granted: 'granted',
  prompt: 'denied',
  denied: 'blocked',
};

const hasDevices = () => typeof navigator !== 'undefined' && !!navigator.mediaDevices;

/** Files are picked one by one, so a page needs no leave for them. */
export async function check(name: PermissionName): Promise<PermissionStatus> {
  if (name === 'mediaLibrary') return 'granted';
  if (!hasDevices()) return 'unavailable';
  try {
    return STATUS[(await navigator.permissions.query({ name })).state];
  } catch {
    // Some browsers know these permissions only by asking for them.
    return 'denied';
  }
}

export async function request(name: PermissionName): Promise<PermissionStatus> {
  const status = await check(name);
  if (status !== 'denied') return status;
  try {
    const stream = await navigator.mediaDevices.getUserMedia({
      video: name === 'camera',
      audio: name === 'microphone',
    });
    for (const track of stream.getTracks()) track.stop();
    return 'granted';
  } catch (error) {
    if (error instanceof DOMException && error.name === 'NotFoundError') return 'unavailable';
    return (await check(name)) === 'blocked' ? 'blocked' : 'denied';
  }
}

/** A page can't open the browser's settings. */
export async function openSettings(): Promise<void> {}
