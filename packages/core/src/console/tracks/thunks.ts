/*
 * Gives the console its actions on tracks, mostly by pairing an endpoint with an action type.
 * Saving has two ways: `updateTrack` puts a track that has an id and hands one without to
 * `createTrack`, with the member as owner. A track from `createLocalTrack` already has an id, so
 * it takes the first way even though the server has not seen it.
 */
import { type Observable, of } from 'rxjs';
import { newClientId } from '../../common/clientId';
import { type RequestThunk, requestThunk } from '../../requests/request';
import {
  CREATE_CATALOG_TRACK,
  CREATE_INTRODUCTION_TRACK,
  CREATE_LOCAL_TRACK,
  CREATE_MEMBER_TRACK,
  FETCH_MEMBER_TRACKS,
  FETCH_MEMBER_TRACKS_BY_USER,
  REMOVE_CATALOG_TRACK,
  REMOVE_INTRODUCTION_TRACK,
  REMOVE_TRACK,
  UPDATE_MEMBER_TRACK,
} from '../../state/actionTypes';
import type { Thunk } from '../../state/store';
import { type Draft, type Identified, isStored, type Maybe } from '../ids';
import { memberUserId } from '../rights/account';
import { saveThunk } from '../saves';
import * as endpoints from './endpoints';
import type { MemberTrackRecord } from './records';

export const fetchMemberTracks = () => requestThunk(endpoints.getMemberTracks(), FETCH_MEMBER_TRACKS);

/**
 * The tracks in the answer do not say for which learner they were fetched, so the id is attached
 * as `originalData`.
 */
export const fetchUserTracks = (userId: string) =>
  requestThunk(endpoints.getUserTracksUrl(userId), FETCH_MEMBER_TRACKS_BY_USER, { _id: userId });

/** Sends nothing: the server learns of the track, under this id, when it is first saved. */
export const createLocalTrack = (): Thunk<Observable<MemberTrackRecord>> => (dispatch) => {
  // The id is made on the device and stays the track's id when it is saved later.
  const track = { _id: newClientId() };
  dispatch({ type: CREATE_LOCAL_TRACK, track });
  // An observable like those of the requests, so callers treat both alike; the action has been
  // dispatched by the time it is returned.
  return of(track);
};

/**
 * Sends the draft as it is; the owner is filled in by `updateTrack`, so a direct caller has to set
 * it.
 */
export const createTrack = (track: Draft<MemberTrackRecord>) =>
  requestThunk(endpoints.createMemberTrack(track), CREATE_MEMBER_TRACK);

/** A track without an id is created as the member's own. */
export const updateTrack =
  (track: Draft<MemberTrackRecord>): RequestThunk<typeof UPDATE_MEMBER_TRACK> =>
  (dispatch, getState) =>
    dispatch(
      isStored(track)
        ? saveThunk({ record: track, endpointOf: endpoints.updateMemberTrack }, UPDATE_MEMBER_TRACK)
        : createTrack({ ...track, _ownerId: memberUserId(getState()) }),
    );

/**
 * The request needs just the `_id`, but the whole track goes along and is still at hand once the
 * removal is resolved.
 */
export const removeTrack = (track: MemberTrackRecord) =>
  requestThunk(endpoints.removeTrackUrl(track), REMOVE_TRACK, track);

/**
 * With a group, the catalog is made for that group; without one, it is the general catalog.
 */
export const createCatalogTrack = (creatorGroup?: Maybe<Identified>) =>
  requestThunk(endpoints.createCatalogTrack(creatorGroup), CREATE_CATALOG_TRACK);
export const removeCatalogTrack = () => requestThunk(endpoints.removeCatalogTrack(), REMOVE_CATALOG_TRACK);

export const createIntroductionTrack = () =>
  requestThunk(endpoints.createIntroductionTrack(), CREATE_INTRODUCTION_TRACK);
export const removeIntroductionTrack = () =>
  requestThunk(endpoints.removeIntroductionTrack(), REMOVE_INTRODUCTION_TRACK);
