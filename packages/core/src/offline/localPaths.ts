import { documentFolder } from '@meridane/platform/files';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import { type Thunk, whenState } from '../state/store';
import type { OfflineFileRecord } from './records';

type Files = ById<OfflineFileRecord> | null | undefined;

/** Where downloaded files lie on the device. */
export const offlineFolder = (): string => `${documentFolder()}/offline`;

/** The address of a file's downloaded copy, or null when there is none. */
export function getLocalPath(files: Files, url: string | null | undefined): string | null {
  const file = url && files && Object.hasOwn(files, url) ? files[url] : undefined;
  return file ? `file://${offlineFolder()}/${file.localFileName}` : null;
}

export const hasLocalPath = (files: Files, url: string | null | undefined): boolean =>
  getLocalPath(files, url) !== null;

/** Not cached: the lookup costs less than a cache would. */
export const getLocalPathFromState = (state: RootState, url: string | null | undefined): string | null =>
  getLocalPath(state.offlineFiles.files, url);

/** The same for a screen: undefined until the device has looked, for what the network would bring anew. */
export const findCopy = (state: RootState, url: string | null | undefined): string | null | undefined =>
  state.offlineFiles.isAwaited && url?.startsWith('http')
    ? (getLocalPath(state.offlineFiles.filesShown, url) ?? undefined)
    : getLocalPathFromState(state, url);

const wanted = new Set<string>();

/** A screen waits for this file: it is looked up before the long list of all files is read. */
export const wantCopy = (url: string): void => void wanted.add(url);

/** The addresses that screens have waited for since the last call. */
export function takeWanted(): readonly string[] {
  const urls = [...wanted];
  wanted.clear();
  return urls;
}

/** Resolves once it is known which files are on the device. */
export const filesKnown = (): Thunk<Promise<void>> => () =>
  whenState(({ offlineFiles }) => !offlineFiles.isAwaited);
