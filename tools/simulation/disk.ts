import * as downloader from '@meridane/platform/downloader';
import * as files from '@meridane/platform/files';
import { stateFile } from '@meridane/tests/device';
import { vi } from 'vitest';
import type { Chance } from './chance';

export interface Disk {
  /** The next writes find room for a part of their text only, the app's own and those of downloads. */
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

  // The phone may say that it is full, or be full only once the files are on their way. Each holds its own address.
  const room = vi.spyOn(files, 'freeRoom').mockImplementation(async () => {
    if (refusals === 0 || chance.happens(0.5)) return Number.MAX_SAFE_INTEGER;
    refusals -= 1;
    return 0;
  });
  const download = vi.spyOn(downloader, 'download').mockImplementation(async (url, path) => {
    const isRefused = refusals > 0;
    await files.writeText(path, isRefused ? url.slice(0, chance.below(url.length)) : url);
    if (!isRefused) return { kind: 'answered', status: 200 };
    refusals -= 1;
    return { kind: 'unanswered' };
  });

  return {
    refuse: (count) => {
      refusals = count;
    },
    stuckSince: () => (isStuck ? lastWrite : undefined),
    close: () => {
      for (const each of [spy, room, download]) each.mockRestore();
    },
  };
}
