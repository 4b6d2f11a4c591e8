/*
 * Serves the console's requests about a member's tracks: listing, adding, storing and removing
 * them, and keeping the two special roles, catalog and introduction. Plain tracks go straight to
 * the `member.tracks` table, while a track with a role is found by its `trackType` and creator
 * group through `withRole`. What a catalog contains is not written in the track: each lesson names
 * the tracks that open it in `_accessingTrackIds`, so the catalog's lesson routes change the
 * lesson and leave the track as it is.
 */
import { Type } from '@sinclair/typebox';
import { Refusal } from '../../route';
import { changedSince } from '../../state';
import { findCreatorGroup } from './creatorGroups';
import { type Member, memberRoute, onlineSince } from './member';
import { named, newRecord, storedRecord, textsIn } from './table';
import { groupsOfUser } from './userGroups';

const CATALOG = 'catalog';
const INTRODUCTION = 'introduction-compulsory';

const track = {
  title: Type.Optional(Type.String()),
  _userGroupIds: Type.Optional(Type.Array(Type.String())),
};

/**
 * Without a creator group the search is for the account's own track: `undefined` matches just the
 * tracks that carry no `_creatorGroupId`, so the catalog of a group is not mistaken for it.
 */
const withRole = (member: Member, type: string, creatorGroupId?: string) =>
  member.tracks
    .all()
    .find(({ trackType, _creatorGroupId }) => trackType === type && _creatorGroupId === creatorGroupId);

/** The account and each of its creator groups have at most one track of a role. */
function createWithRole(member: Member, _ownerId: string, trackType: string, _creatorGroupId?: string) {
  if (withRole(member, trackType, _creatorGroupId)) throw new Refusal(409);
  const group = _creatorGroupId === undefined ? undefined : findCreatorGroup(member, _creatorGroupId);
  // With no group this is `undefined`, and spreading that adds no keys. The new track then has no
  // `_creatorGroupId`, which is how `withRole` finds it again.
  const department = group && { _creatorGroupId, creatorGroup: { _id: group._id, name: group.name } };
  return member.tracks.add({ _ownerId, trackType, ...department });
}

/**
 * Both methods share path and body and differ only in whether the catalog's id is put back at the
 * end.
 */
const catalogLessonRoute = (method: 'POST' | 'DELETE') =>
  memberRoute(
    method,
    {
      path: '/member/owned-tracks/catalog/:id',
      body: Type.Object({ _lessonId: Type.String() }, { additionalProperties: false }),
    },
    ({ member, params, body }) => {
      // The id may belong to any track, so one with another role is refused before the lesson is
      // touched.
      const catalog = member.tracks.get(params.id);
      if (catalog.trackType !== CATALOG) throw new Refusal(404);
      // The catalog's id is taken out for both methods, so adding twice leaves one entry. With
      // tracks `a` and `k` and the catalog `k`, `others` is `a`: POST stores `a, k` and DELETE
      // stores `a`.
      const others = textsIn(member.lessons.get(body._lessonId)._accessingTrackIds).filter(
        (id) => id !== catalog._id,
      );
      return member.lessons.change(body._lessonId, {
        _accessingTrackIds: method === 'POST' ? [...others, catalog._id] : others,
      });
    },
  );

export const trackRoutes = [
  memberRoute('GET', { path: '/member/owned-tracks', version: 2, query: onlineSince }, ({ member, query }) =>
    changedSince(member.tracks.all(), query.since),
  ),
  memberRoute('GET', { path: '/member/users/:id/tracks' }, ({ member, params }) => {
    const groups = groupsOfUser(member, params.id);
    // The filter runs over tracks, so one that shares several groups with the user is still listed
    // once.
    return member.tracks
      .all()
      .filter(({ _userGroupIds }) => groups.some(({ _id }) => textsIn(_userGroupIds).includes(_id)));
  }),
  memberRoute('POST', { path: '/member/owned-tracks/', body: newRecord(track) }, ({ member, body }) =>
    member.tracks.add(body),
  ),
  // A track that was made on the device arrives here first, under an id of its own.
  memberRoute(
    'PUT',
    { path: '/member/owned-tracks/:id', body: storedRecord(track) },
    ({ member, account, params, body }) =>
      member.tracks.put({ _ownerId: account._id, ...named(params.id, body) }),
  ),
  memberRoute('DELETE', { path: '/member/owned-tracks/:id' }, ({ member, params }) =>
    member.tracks.remove(params.id),
  ),

  memberRoute(
    'POST',
    {
      path: '/member/owned-tracks/catalog',
      body: Type.Union([
        Type.Undefined(),
        Type.Object({ _creatorGroupId: Type.String() }, { additionalProperties: false }),
      ]),
    },
    ({ member, account, body }) => createWithRole(member, account._id, CATALOG, body?._creatorGroupId),
  ),
  memberRoute('DELETE', { path: '/member/owned-tracks/catalog' }, ({ member }) =>
    member.tracks.remove(withRole(member, CATALOG)?._id),
  ),
  catalogLessonRoute('POST'),
  catalogLessonRoute('DELETE'),

  memberRoute('POST', { path: '/member/owned-tracks/introduction' }, ({ member, account }) =>
    createWithRole(member, account._id, INTRODUCTION),
  ),
  memberRoute('DELETE', { path: '/member/owned-tracks/introduction' }, ({ member }) =>
    member.tracks.remove(withRole(member, INTRODUCTION)?._id),
  ),
];
