import type { Track } from '../../tracks/records';
import type { FETCH_TRACK, FETCH_TRACKS } from '../actionTypes';
import type { Request } from '../request';
import type { ListAnswer } from '../status';

export interface OrganisationRequests {
  [FETCH_TRACK]: Request<undefined, Track>;
  [FETCH_TRACKS]: Request<undefined, ListAnswer<Track>>;
}

export interface OrganisationActions {}
