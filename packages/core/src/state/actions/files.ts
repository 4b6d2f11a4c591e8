import type { DownloadedFile, OfflineFileRow } from '../../offline/records';
import type {
  CLEAN_ALL_OFFLINE_DATA,
  FETCH_FILE,
  FETCH_FILES,
  REHYDRATE_OFFLINE_FILES,
  REMOVE_OFFLINE_FILES,
} from '../actionTypes';
import type { Rejected, Resolved } from '../lifecycle';

export interface FilesRequests {}

/** Downloads are no requests to the app's server: only their outcomes are told. */
export interface FilesActions
  extends Record<Resolved<typeof FETCH_FILES>, { readonly payload: readonly DownloadedFile[] }>,
    Record<Resolved<typeof FETCH_FILE>, { readonly payload: DownloadedFile }>,
    Record<Rejected<typeof FETCH_FILE>, { readonly url: string }> {
  /** The addresses of the removed files. */
  [REMOVE_OFFLINE_FILES]: { readonly payload: readonly string[] };
  [REHYDRATE_OFFLINE_FILES]: { readonly payload: readonly OfflineFileRow[] };
  [CLEAN_ALL_OFFLINE_DATA]: object;
}
