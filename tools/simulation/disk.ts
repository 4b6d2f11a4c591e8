import * as files from '@meridane/platform/files';
import { stateFile } from '@meridane/tests/device';
import { vi } from 'vitest';
import type { Chance } from './chance';

export interface Disk {
  /** The next writes find room for a part of their text only. */
  readonly refuse: (count: number) => void;
  /** When the state file was last written, if it has refused a write since. */
  readonly stuckSince: () => number | undefined;
  readonly close: () => void;
}

export const NO_ROOM = new Error('no room');

/** Stands between the app and its files. */
export function createDisk(chance: Chance, time: () => number): Disk {
  const { appendText } = files;
  let refusals = 0;
  let lastWrite = time();
  let isStuck = false;

  const spy = vi.spyOn(files, 'appendText').mockImplementation(async (path, text) => {
    if (text === '') return appendText(path, text);
    const isRefused = refusals > 0;
    if (path === stateFile()) {
      isStuck = isRefused;
      if (!isRefused) lastWrite = time();
    }
    if (!isRefused) return appendText(path, text);
    refusals -= 1;
    await appendText(path, text.slice(0, Math.floor((text.length * chance.below(4)) / 4)));
    throw NO_ROOM;
  });

  return {
    refuse: (count) => {
      refusals = count;
    },
    stuckSince: () => (isStuck ? lastWrite : undefined),
    close: () => spy.mockRestore(),
  };
}
