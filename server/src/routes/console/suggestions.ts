/*
 * Lists the suggested lessons and replaces one whole with the sent record, whose _id has to be the
 * one in the path.
 */
import { Type } from '@sinclair/typebox';
import { memberRoute } from './member';
import { storedRecord } from './table';

export const suggestionRoutes = [
  memberRoute('GET', { path: '/member/lesson-suggestion' }, ({ member }) => member.suggestions.all()),
  memberRoute(
    'PUT',
    { path: '/member/lesson-suggestion/:id', body: storedRecord({ status: Type.Optional(Type.String()) }) },
    ({ member, params, body }) => member.suggestions.replace(params.id, body),
  ),
];
