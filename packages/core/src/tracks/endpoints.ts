import { endpoint, path } from '../requests/endpoint';
import type { ListAnswer } from '../state/status';
import type { TrackRecord } from './records';

export const userTracksUrl = (pageSize: number, page: number) =>
  endpoint<ListAnswer<TrackRecord>>('GET', path`{user}/tracks/${pageSize}/${page}`);

export const getTrack = (trackId: string) => endpoint<TrackRecord>('GET', path`{user}/tracks/${trackId}`);
