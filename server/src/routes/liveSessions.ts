import { Refusal, route } from '../route';
import { kept } from '../state';

/** All live sessions as they stand, by id. */
export const liveSessionsOf = kept(
  ({ liveSessions }) => new Map(liveSessions.map((session) => [session._id, session])),
);

export const liveSessionRoutes = [
  route('GET', { path: '{user}/lesson-sessions' }, ({ state }) => [...liveSessionsOf(state).values()]),
  route('GET', { path: '{user}/lesson-sessions/code/:code' }, ({ state, params: { code } }) => {
    const session = [...liveSessionsOf(state).values()].find(
      (known) => known.code === code || known.codes.some(({ value }) => value === code),
    );
    if (!session) throw new Refusal(404);
    return session;
  }),
];
