/*
 * Describes the GET requests for the learner's tracks: the list, asked for page by page with a
 * given page size, and one track by its id.
 */
import { endpoint, path } from '../requests/endpoint';
import { inPages } from '../requests/pages';
import type { ListAnswer } from '../state/status';
import type { TrackRecord } from './records';

export const userTracksUrl = (pageSize: number, page: number) =>
  inPages(page, (at) => endpoint<ListAnswer<TrackRecord>>('GET', path`{user}/tracks/${pageSize}/${at}`));

export const getTrack = (trackId: string) => endpoint<TrackRecord>('GET', path`{user}/tracks/${trackId}`);
