/*
 * Keeps a list of references to media, which say where a medium is found and do not hold its
 * content. Creation copies the url into src, and that copy is what the route with src in its path
 * searches by. The other routes for one medium go by _id.
 */
import { Type } from '@sinclair/typebox';
import { Refusal } from '../../route';
import { memberRoute } from './member';

const oneOf = (...texts: string[]) => Type.Union(texts.map((text) => Type.Literal(text)));

/**
 * A type or service outside these lists, or any further field, does not match.
 */
const reference = Type.Object(
  {
    type: oneOf('audio', 'image', 'scorm', 'video'),
    service: oneOf('libcast', 'internal', 'youtube', 'filestack'),
    data: Type.Object({ url: Type.String() }),
  },
  { additionalProperties: false },
);

export const mediaRoutes = [
  memberRoute('GET', { path: '/member/media' }, ({ member }) => member.media.all()),

  memberRoute('POST', { path: '/member/media', body: reference }, ({ member, body }) =>
    member.media.add({ ...body, src: body.data.url }),
  ),

  memberRoute('PUT', { path: '/member/media/:src', body: Type.Object({}) }, ({ member, params, body }) => {
    // The table is keyed by _id, so a src has to be searched for. If several media share one, the
    // first in the table is changed.
    const medium = member.media.all().find(({ src }) => src === params.src);
    if (!medium) throw new Refusal(404);
    return member.media.change(medium._id, body);
  }),

  memberRoute('PUT', { path: '/member/media/:id/byid', body: Type.Object({}) }, ({ member, params, body }) =>
    member.media.change(params.id, body),
  ),

  memberRoute(
    'PUT',
    { path: '/member/media/:id/subtitles', body: Type.Object({}, { additionalProperties: false }) },
    ({ member, params }) => member.media.change(params.id, { subtitles: true }),
  ),

  memberRoute('DELETE', { path: '/member/media/:id' }, ({ member, params }) =>
    member.media.remove(params.id),
  ),
];
