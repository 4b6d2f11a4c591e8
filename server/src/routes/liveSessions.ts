/*
 * Lets a person find live sessions, either in a list for the lessons they receive or by typing a
 * code, both read from the one map that `liveSessionsOf` keeps.
 */
import { Refusal, route, since } from '../route';
import { changedSince, kept } from '../state';
import { lessonsOf } from './lessons';

/** All live sessions as they stand, by id. */
export const liveSessionsOf = kept(
  ({ liveSessions }) => new Map(liveSessions.map((session) => [session._id, session])),
);

export const liveSessionRoutes = [
  route('GET', { path: '{user}/lesson-sessions', query: since }, ({ state, query, account }) => {
    const lessons = new Set(lessonsOf(state, account).map(({ _id }) => _id));
    // Sessions marked `byCodeOnly` are left out here and can be reached only through the route
    // below. Of the answer of `changedSince` just the results are passed on, as a bare list.
    return changedSince([...liveSessionsOf(state).values()], query.since).results.filter(
      ({ byCodeOnly, _lessonId }) => !byCodeOnly && lessons.has(_lessonId),
    );
  }),
  route('GET', { path: '{user}/lesson-sessions/code/:code' }, ({ state, params }) => {
    // Case does not matter, and a session answers to its main code and to each of its `codes`.
    const wanted = params.code?.toLowerCase();
    const session = [...liveSessionsOf(state).values()].find(({ code, codes }) =>
      [code, ...codes.map(({ value }) => value)].some((known) => known.toLowerCase() === wanted),
    );
    if (!session) throw new Refusal(404);
    return session;
  }),
];
