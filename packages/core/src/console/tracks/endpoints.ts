/*
 * Describes the requests for tracks: the member's own tracks, those of a given learner, and two
 * special kinds, the introduction and the catalogs. Ordinary tracks are addressed by `_id`, while
 * the introduction has a fixed path. A catalog is created and removed under a fixed path too, but
 * its lessons are addressed through the id of the catalog track.
 */
import { path } from '../../requests/endpoint';
import type { ListAnswer } from '../../state/status';
import { memberEndpoint, onlineSince } from '../endpoint';
import type { Draft, Identified, Maybe } from '../ids';
import type { MemberTrackRecord } from './records';

/**
 * `version` comes after the spread, so nothing from `onlineSince` can replace it.
 */
export const getMemberTracks = (since?: string | null) =>
  memberEndpoint<ListAnswer<MemberTrackRecord>>('GET', path`member/owned-tracks`, {
    ...onlineSince(since),
    version: 2,
  });

export const getUserTracksUrl = (userId: string) =>
  memberEndpoint<readonly MemberTrackRecord[]>('GET', path`member/users/${userId}/tracks`);

export const createMemberTrack = (track: Draft<MemberTrackRecord>) =>
  memberEndpoint<MemberTrackRecord>('POST', path`member/owned-tracks/`, { json: track });

export const updateMemberTrack = (track: MemberTrackRecord) =>
  memberEndpoint<MemberTrackRecord>('PUT', path`member/owned-tracks/${track._id}`, { json: track });

export const removeTrackUrl = ({ _id }: Identified) =>
  memberEndpoint('DELETE', path`member/owned-tracks/${_id}`);

export const createIntroductionTrack = () =>
  memberEndpoint<MemberTrackRecord>('POST', path`member/owned-tracks/introduction`);
export const removeIntroductionTrack = () => memberEndpoint('DELETE', path`member/owned-tracks/introduction`);

/**
 * A group with `_id` 'g1' sends `{ _creatorGroupId: 'g1' }`; without a group the request has no
 * body at all.
 */
export const createCatalogTrack = (creatorGroup?: Maybe<Identified>) =>
  memberEndpoint<MemberTrackRecord>(
    'POST',
    path`member/owned-tracks/catalog`,
    creatorGroup ? { json: { _creatorGroupId: creatorGroup._id } } : {},
  );
export const removeCatalogTrack = () => memberEndpoint('DELETE', path`member/owned-tracks/catalog`);

/**
 * Fixes the method first and leaves a function of lesson and catalog. The lesson is named in the
 * body, for DELETE as well, because the path holds just the catalog's id.
 */
const lessonOfCatalog = (method: 'POST' | 'DELETE') => (lesson: Identified, catalogTrackId: string) =>
  memberEndpoint(method, path`member/owned-tracks/catalog/${catalogTrackId}`, {
    json: { _lessonId: lesson._id },
  });

export const addLessonToCatalog = lessonOfCatalog('POST');
export const removeLessonFromCatalog = lessonOfCatalog('DELETE');
