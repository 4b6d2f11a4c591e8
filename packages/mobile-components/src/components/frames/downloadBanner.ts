import { getDownloadFilesProgress } from '@meridane/core/offline/cache';
import type { RootState } from '@meridane/core/state/rootState';
import { useSyncExternalStore } from 'react';
import { useAppSelector } from '../state/hooks';

const HEIGHT = 40;

let isClosed = false;
const listeners = new Set<() => void>();

/** The user has seen enough of the banner; downloads go on. */
export function setBannerClosed(closed: boolean): void {
  isClosed = closed;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function isDownloading(state: RootState): boolean {
  const progress = getDownloadFilesProgress(state);
  // Before anything is counted there is no number.
  return Number.isFinite(progress) && progress < 100;
}

/** How much of the screen's foot the download banner covers: what must stay in reach there makes room for it. */
export function useDownloadBannerHeight(): number {
  const isNeeded = useAppSelector(isDownloading);
  const isAway = useSyncExternalStore(subscribe, () => isClosed);
  return isNeeded && !isAway ? HEIGHT : 0;
}
