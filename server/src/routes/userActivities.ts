/*
 * Keeps the time that learners report until it has been passed on. A posted activity is stored as
 * not synced, the GET lists the account's own that are still so, and the synced route sets the
 * flag, which takes the activity off that list.
 */
import { type Static, Type } from '@sinclair/typebox';
import { Refusal, route } from '../route';
import { kept, newId } from '../state';

/**
 * The pattern checks only the start of the date, up to the T; a duration of 0 is refused.
 */
const activity = Type.Object({
  startDate: Type.String({ pattern: '^\\d{4}-\\d\\d-\\d\\dT' }),
  type: Type.Union([Type.Literal('launch'), Type.Literal('learn'), Type.Literal('memorize')]),
  /** In milliseconds. */
  duration: Type.Number({ exclusiveMinimum: 0 }),
  _lessonId: Type.Optional(Type.Union([Type.String(), Type.Null()])),
  _tipsId: Type.Optional(Type.String()),
  _tipsActiveCid: Type.Optional(Type.String()),
  toCreate: Type.Optional(Type.Boolean()),
  // The device's own.
  cid: Type.Optional(Type.Never()),
});

/**
 * The id, the owner and the flag are set by the server; toCreate and cid are dropped before
 * storing.
 */
type Activity = Omit<Static<typeof activity>, 'toCreate' | 'cid'> & {
  readonly _id: string;
  readonly _userId: string;
  /** The learning platform around the app knows of it. */
  readonly lmsSync: boolean;
};

/** The time that learners spent, by id. */
export const activitiesOf = kept(() => new Map<string, Activity>());

export const userActivityRoutes = [
  route(
    'POST',
    { path: '{user}/me/user-activity', body: activity },
    ({ state, account, body: { toCreate: _, cid: _cid, ...sent } }) => {
      const stored = { ...sent, _id: newId(), _userId: account._id, lmsSync: false };
      activitiesOf(state).set(stored._id, stored);
      return stored;
    },
  ),
  route(
    'GET',
    { path: '{user}/me/user-activity', query: { toSynchronise: Type.Literal('true') } },
    ({ state, account }) => [
      {
        activities: [...activitiesOf(state).values()].filter(
          ({ _userId, lmsSync }) => _userId === account._id && !lmsSync,
        ),
      },
    ],
  ),
  route('POST', { path: '{user}/me/user-activity/:id/synced' }, ({ state, account, params }) => {
    const known = activitiesOf(state).get(params.id ?? '');
    // An unknown id leaves the owner undefined, so it gets the same 404 as an activity of somebody
    // else.
    if (known?._userId !== account._id) throw new Refusal(404);
    const stored = { ...known, lmsSync: true };
    activitiesOf(state).set(stored._id, stored);
    return stored;
  }),
];
