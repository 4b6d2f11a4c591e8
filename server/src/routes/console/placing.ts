/*
 * Decides where lessons stand: in which tracks, at which rank, in which categories and creator
 * group, and whether they are bookmarked. Except for bookmarks, which are a set of lesson ids on
 * the member, placing is written into fields of the lesson through the table's change. That
 * merges, so the rest of the lesson stays, and it makes no new version.
 */
import { type Static, type TSchema, Type } from '@sinclair/typebox';
import { memberRoute } from './member';
import { textsIn } from './table';

const ids = Type.Array(Type.String());
const placement = Type.Object({
  _trackId: Type.String(),
  _subTrackId: Type.Optional(Type.Union([Type.String(), Type.Null()])),
  rank: Type.Optional(Type.Number()),
});

const tracksRoute = (method: 'POST' | 'DELETE') =>
  memberRoute(method, { path: '/member/lessons/:id/tracks', body: ids }, ({ member, params, body }) => {
    // The sent ids are taken out for both methods, so that POST cannot add one twice. From a, b, a
    // POST of b, c gives a, b, c, and a DELETE of b gives a.
    const others = textsIn(member.lessons.get(params.id)._accessingTrackIds).filter(
      (id) => !body.includes(id),
    );
    return member.lessons.change(params.id, {
      _accessingTrackIds: method === 'POST' ? [...others, ...body] : others,
    });
  });

/** A route that gives a lesson new places in some tracks, and leaves those in the others. */
const placingRoute = <Body extends TSchema>(
  method: 'POST' | 'PUT',
  word: string,
  body: Body,
  placesOf: (sent: Static<Body>) => Static<typeof placement>[],
) =>
  memberRoute(method, { path: `/member/lessons/:id/${word}`, body }, (call) => {
    const { _trackOrganization: before } = call.member.lessons.get(call.params.id);
    // The map keeps one place per track, and a later entry wins. With t1 at rank 1 and t2 at rank
    // 2, sending t1 at rank 5 changes t1 and leaves t2. The entry is swapped whole, so a
    // _subTrackId that is not sent again is dropped.
    const byTrack = new Map(
      [...(Array.isArray(before) ? before : []), ...placesOf(call.body)].map((each) => [each._trackId, each]),
    );
    return call.member.lessons.change(call.params.id, { _trackOrganization: [...byTrack.values()] });
  });

/**
 * The name of the field in the body and the one in the lesson differ, hence the two parameters.
 * The sent value replaces the old one: a list of tracks set here is not added to the present list.
 */
const massRoute = (word: string, sent: string, schema: TSchema, field: string) =>
  memberRoute(
    'PUT',
    {
      path: `/member/lessons/mass-update/${word}`,
      body: Type.Intersect([Type.Object({ lessonIds: ids }), Type.Object({ [sent]: schema })]),
    },
    ({ member, body }) =>
      body.lessonIds.map((id) => member.lessons.change(id, { [field]: Reflect.get(body, sent) })),
  );

export const placingRoutes = [
  tracksRoute('POST'),
  tracksRoute('DELETE'),
  placingRoute('PUT', 'track-org', Type.Array(placement), (places) => places),
  placingRoute('POST', 'update-subtrack', placement, (place) => [place]),

  memberRoute(
    'POST',
    { path: '/member/lessons/update-ranks', body: Type.Record(Type.String(), Type.Number()) },
    ({ member, body }) => Object.entries(body).map(([id, rank]) => member.lessons.change(id, { rank })),
  ),
  massRoute('creator-group', 'creatorGroupId', Type.String(), '_creatorGroupId'),
  massRoute('categories', 'categoryIds', ids, 'categories'),
  massRoute('tracks', 'trackIds', ids, '_accessingTrackIds'),

  memberRoute('GET', { path: '/member/lessons/bookmarks' }, ({ member }) =>
    member.lessons.all().filter(({ _id }) => member.bookmarks.has(_id)),
  ),
  memberRoute('POST', { path: '/member/lessons/:id/bookmark' }, ({ member, params }) => {
    // The lookup refuses unknown lessons, so the set gets no ids without a lesson. Marking one
    // twice changes nothing.
    member.bookmarks.add(member.lessons.get(params.id)._id);
  }),
  memberRoute('DELETE', { path: '/member/lessons/:id/bookmark' }, ({ member, params }) => {
    member.bookmarks.delete(member.lessons.get(params.id)._id);
  }),
];
