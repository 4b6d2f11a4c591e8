/*
 * Answers the tips that an account may see, with figures, and takes in learners' moods and
 * viewings. Two maps hold that input for each learning state: moods by account and tip, viewings
 * by the device's client id. Routes that name a single tip go through tipOf, so an unpublished tip
 * or one for other groups cannot be read, rated or viewed. Figures are added up anew on each read
 * and never written back to the content.
 */
import { type Static, Type } from '@sinclair/typebox';
import type { Tip } from '../content/types';
import { mergeAnswers } from '../merging';
import { Refusal, route } from '../route';
import { type Account, kept, type LearningState } from '../state';

const moodType = Type.Union([Type.Literal('like'), Type.Literal('usefull')]);
type Mood = Static<typeof moodType>;

/** The one mood that a learner may have on a tip, by account and tip. */
export const moodsOf = kept(
  () => new Map<string, { readonly accountId: string; readonly tipId: string; readonly mood: Mood }>(),
);

const viewingAnswer = Type.Object({
  _questionId: Type.String(),
  values: Type.Optional(Type.Array(Type.Unknown())),
});

const viewing = Type.Object({
  clientId: Type.String({ minLength: 1 }),
  _tipsId: Type.String({ minLength: 1 }),
  answers: Type.Optional(Type.Array(viewingAnswer)),
  completion: Type.Optional(Type.Number()),
  // The device's own.
  transmitted: Type.Optional(Type.Never()),
});
type Viewing = Omit<Static<typeof viewing>, 'answers'> & {
  readonly answers?: readonly Static<typeof viewingAnswer>[];
  readonly _userId: string;
};

/** What learners have seen and answered of tips, by the id that the device gave it. */
export const viewingsOf = kept(() => new Map<string, Viewing>());

/**
 * A tip without a validation status counts as validated; a draft stays hidden whatever that status
 * is.
 */
const isPublished = ({ status, validationStatus }: Tip) =>
  status !== 'draft' && (validationStatus ?? 'validated') === 'validated';

/**
 * An empty list of groups opens the tip to everybody; otherwise one shared group is enough.
 */
const isFor = ({ _accessingUserGroupIds: groups }: Tip, account: Account) =>
  groups.length === 0 || groups.some((id) => account.groups.includes(id));

/** With what others made of it: the app adds what its own learner did, which the server may not know yet. */
export function withFigures(state: LearningState, tip: Tip, asker: Account) {
  const moods = [...moodsOf(state).values()].filter(
    ({ tipId, accountId }) => tipId === tip._id && accountId !== asker._id,
  );
  const count = (wanted: Mood) => moods.filter(({ mood }) => mood === wanted).length;
  const views = [...viewingsOf(state).values()].filter(
    ({ _tipsId, _userId }) => _tipsId === tip._id && _userId !== asker._id,
  ).length;
  const { likes = 0, usefulls = 0 } = tip.metrics ?? {};
  // A tip that starts with 3 likes and has the moods of two others who like it shows 5, whether or
  // not the asker likes it too.
  const metrics = { likes: likes + count('like'), usefulls: usefulls + count('usefull') };
  return { ...tip, views: (tip.views ?? 0) + views, metrics };
}

/**
 * Finds a tip by either of its ids. One that the account may not see gets the same 404 as one that
 * does not exist.
 */
function tipOf(state: LearningState, account: Account, id: string | undefined): Tip {
  const tip = state.content.tips.find(({ _id, cid }) => _id === id || cid === id);
  if (!tip || !isPublished(tip) || !isFor(tip, account)) throw new Refusal(404);
  return tip;
}

/** The published tips that a person may see. */
export const tipsFor = (state: LearningState, account: Account): readonly Tip[] =>
  state.content.tips.filter((tip) => isPublished(tip) && isFor(tip, account));

export const tipRoutes = [
  route('GET', { path: '{user}/tips' }, ({ state, account }) =>
    tipsFor(state, account).map((tip) => withFigures(state, tip, account)),
  ),
  route('GET', { path: '{user}/tips/metrics' }, ({ state, account }) => {
    const own = [...moodsOf(state).values()].filter(({ accountId }) => accountId === account._id);
    // Only tips with a mood of this account appear. The computed key comes last to overwrite its
    // zero: a like gives like 1 and usefull 0.
    return Object.fromEntries(
      own.map(({ tipId, mood }) => [tipId, { like: 0, usefull: 0, [mood]: 1 }] as const),
    );
  }),
  route('GET', { path: '{user}/tips/:id' }, ({ state, account, params }) =>
    withFigures(state, tipOf(state, account, params.id), account),
  ),
  route(
    'POST',
    { path: '{user}/tips/:id/rate', body: Type.Object({ moodType }, { additionalProperties: false }) },
    ({ state, account, params, body }) => {
      // The path may hold the tip's cid, so the key is built from the _id; otherwise one tip could
      // gather two moods of the same learner.
      const tipId = tipOf(state, account, params.id)._id;
      moodsOf(state).set(`${account._id} ${tipId}`, { accountId: account._id, tipId, mood: body.moodType });
      return {};
    },
  ),
  route(
    'DELETE',
    { path: '{user}/tips/:id/rate', query: { moodType } },
    ({ state, account, params, query }) => {
      const key = `${account._id} ${tipOf(state, account, params.id)._id}`;
      // A mood that another one has replaced is gone already.
      if (moodsOf(state).get(key)?.mood === query.moodType) moodsOf(state).delete(key);
      return {};
    },
  ),
  route('GET', { path: '{user}/active-tips' }, ({ state, account }) =>
    [...viewingsOf(state).values()].filter(({ _userId }) => _userId === account._id),
  ),
  route('POST', { path: '{user}/active-tips/:id', body: viewing }, ({ state, account, params, body }) => {
    const known = viewingsOf(state).get(body.clientId);
    // A viewing belongs to the account that first sent it, and the id in the path has to be the
    // one in the body.
    if (params.id !== body.clientId || (known && known._userId !== account._id)) throw new Refusal(403);
    // Called only for its refusal, before anything is stored.
    tipOf(state, account, body._tipsId);
    // The order of the spreads decides: the body replaces what was known, then the merged answers
    // replace the body's, and a higher known completion wins. With 80 known and 50 sent, 80 stays.
    const stored = {
      ...known,
      ...body,
      answers: mergeAnswers(known?.answers, body.answers),
      ...((known?.completion ?? 0) > (body.completion ?? 0) && { completion: known?.completion }),
      _userId: account._id,
    };
    viewingsOf(state).set(stored.clientId, stored);
    return stored;
  }),
];
