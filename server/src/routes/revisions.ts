import { type Static, Type } from '@sinclair/typebox';
import { Refusal, route } from '../route';
import { kept, newId } from '../state';

const revision = Type.Object({
  startTimeStamp: Type.Number(),
  endTimeStamp: Type.Number(),
  _ownerUserId: Type.String(),
  answers: Type.Array(
    Type.Object({
      _questionId: Type.String(),
      values: Type.Array(Type.Unknown()),
      _chapterId: Type.Optional(Type.String()),
      _lessonId: Type.String(),
      timestamp: Type.Number(),
      validated: Type.Optional(Type.Never()),
    }),
  ),
  // The device's own.
  cid: Type.Optional(Type.Never()),
});

/** Every finished memorize session, the oldest first. */
export const revisionsOf = kept((): (Static<typeof revision> & { readonly _id: string })[] => []);

export const revisionRoutes = [
  route('POST', { path: '{user}/revision', body: revision }, ({ state, account, body }) => {
    if (body._ownerUserId !== account._id) throw new Refusal(403);
    const stored = { ...body, _id: newId() };
    revisionsOf(state).push(stored);
    return stored;
  }),
];
