/*
 * Serves categories from two sources: the public routes read the shared content, while the member
 * routes read and write the member's own table. An edit made through the member routes therefore
 * does not show in the public answers.
 */
import { Type } from '@sinclair/typebox';
import { Refusal, route, since, WrongRequest } from '../../route';
import { changedSince } from '../../state';
import { memberRoute } from './member';
import { newRecord, storedRecord } from './table';

const category = {
  name: Type.String({ minLength: 1 }),
  _parentIds: Type.Optional(Type.Array(Type.String())),
};

export const categoryRoutes = [
  route('GET', { path: '/public/categories/:size/:page' }, ({ state }) => ({
    results: state.content.categories,
  })),
  route('GET', { path: '/public/categories/:id' }, ({ state, params }) => {
    const found = state.content.categories.find(({ _id }) => _id === params.id);
    // Without this an unknown id would be answered as a success with nothing in it.
    if (!found) throw new Refusal(404);
    return found;
  }),

  memberRoute(
    'GET',
    {
      path: '/member/categories/:size/:page',
      query: { status: Type.Optional(Type.Literal('online')), ...since },
    },
    ({ member, query }) => {
      // Two requests share this path; the one without a status has no query at all.
      if (!query.status && Object.keys(query).length > 0) throw new WrongRequest('query: status is missing');
      // A request gets here either with a status or with an empty query. In the second case since
      // is undefined, as a since without a status has been refused above.
      return changedSince(member.categories.all(), query.since);
    },
  ),
  memberRoute('POST', { path: '/member/categories/', body: newRecord(category) }, ({ member, body }) =>
    member.categories.add(body),
  ),
  memberRoute(
    'PUT',
    { path: '/member/categories/:id', body: storedRecord(category) },
    ({ member, params, body }) => member.categories.replace(params.id, body),
  ),
  memberRoute('DELETE', { path: '/member/categories/:id' }, ({ member, params }) =>
    member.categories.remove(params.id),
  ),
];
