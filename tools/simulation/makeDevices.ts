import { vi } from 'vitest';
import type { MakeDevice } from './simulate';

/** Two devices, each with modules of its own, as each runs the app in a process of its own. */
export async function makeDevices(): Promise<readonly MakeDevice[]> {
  const devices: MakeDevice[] = [];
  for (let i = 0; i < 2; i++) {
    vi.resetModules();
    const { Device } = await import('./device');
    devices.push((world, place) => new Device(world, place));
  }
  return devices;
}
