/*
 * Joins two accounts of one person by giving both the sum of their points. Starting a merge
 * records it under a new token, marks it pending in the profile and mails a link that holds the
 * token. Opening that link calls finishMerge, and the app can ask for the status by the same token
 * meanwhile. The map from mergesOf and the accountsMerge entries in the profiles describe the same
 * merge, so both have to change together.
 */
import { Type } from '@sinclair/typebox';
import type { FastifyInstance } from 'fastify';
import { Refusal, route } from '../route';
import { type Account, configurationsOf, kept, type LearningState, newId } from '../state';

type Merge = {
  readonly fromId: string;
  readonly intoId: string;
  /** Validation mails sent. */
  mails: number;
  /**
   * Goes from false to true once; finishMerge relies on it to add the points a single time.
   */
  done: boolean;
};

/** Merges of two accounts of one person, by the id of the token in the mail. */
export const mergesOf = kept(({ people }) => {
  const merges = new Map<string, Merge>();
  for (const { profile } of people) {
    // A pending entry does not name its target, so the first duplicate of the profile is taken.
    // Entries that are not pending or lack a token, and profiles without duplicates, give no
    // merge.
    const [into] = profile.duplicates;
    for (const { status, _tokenId } of profile.accountsMerge) {
      if (status !== 'pending' || !_tokenId || !into) continue;
      merges.set(_tokenId, { fromId: profile._id, intoId: into._id, mails: 1, done: false });
    }
  }
  return merges;
});

/**
 * Shared by the mailed link and the route of the page, which must match.
 */
const LINK = '/merge-account';

const mailLink = (state: LearningState, { profile }: Account, origin: string, tokenId: string) =>
  state.sendMail({ to: profile.email, link: `${origin}${LINK}/${tokenId}` });

const pendingOf = (account: Account) =>
  account.profile.accountsMerge.find(({ status }) => status === 'pending');

/** What the link in the mail does, or the login that a merge asked for. */
export function finishMerge(state: LearningState, tokenId: string, keeper?: Account): void {
  const merge = mergesOf(state).get(tokenId);
  if (!merge) throw new Refusal(404);
  // Opening the link a second time ends here without an error and without adding points again.
  if (merge.done) return;
  merge.done = true;
  const source = state.accounts.get(merge.fromId);
  const target = keeper ?? state.accounts.get(merge.intoId);
  if (!source || !target) throw new Refusal(404);
  // Worked out before either profile changes, so both get the same sum: 120 and 30 become 150
  // each. If source and target are one account, its points are not doubled.
  const points = source === target ? source.profile.points : source.profile.points + target.profile.points;
  // The Set makes sure that a single account is updated once.
  for (const account of new Set([source, target])) {
    // Emptying the duplicates means a further merge cannot be started from either account. Only
    // the entry with this token is completed, and it becomes unseen so that its result can still
    // be shown.
    account.profile = {
      ...account.profile,
      points,
      duplicates: [],
      accountsMerge: account.profile.accountsMerge.map((entry) =>
        entry._tokenId === tokenId ? { ...entry, status: 'completed', seen: false } : entry,
      ),
    };
  }
}

const MERGED = `<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>Orlanta</title>
<p style="font: 18px Helvetica, Arial, sans-serif; text-align: center">Your accounts are one now. Go back to the app.</p></html>`;

/** Where the link in the mail leads. */
export function mergePage(app: FastifyInstance, state: LearningState): void {
  app.get<{ Params: { tokenId: string } }>(`${LINK}/:tokenId`, ({ params }, reply) => {
    // Checked first so that a browser gets a readable sentence instead of the refusal that
    // finishMerge would throw.
    if (!mergesOf(state).has(params.tokenId)) return reply.code(404).send('This link is no longer valid.');
    finishMerge(state, params.tokenId);
    return reply.type('text/html').send(MERGED);
  });
}

export const mergeRoutes = [
  route(
    'POST',
    { path: '/user/profile/init-merge-account', body: Type.Object({ mergeIntoUserId: Type.String() }) },
    ({ state, account, body, origin }) => {
      const { profile } = account;
      // An account can be merged only into one that its profile lists as a duplicate.
      if (!profile.duplicates.some(({ _id }) => _id === body.mergeIntoUserId)) throw new Refusal(404);
      const _tokenId = newId();
      mergesOf(state).set(_tokenId, {
        fromId: account._id,
        intoId: body.mergeIntoUserId,
        mails: 1,
        done: false,
      });
      const _ownerId = configurationsOf(state, account)[0]?._memberId ?? '';
      // There is at most one entry per _ownerId: a new attempt replaces the earlier one and leaves
      // those of other owners alone.
      account.profile = {
        ...profile,
        accountsMerge: [
          ...profile.accountsMerge.filter((entry) => entry._ownerId !== _ownerId),
          { _ownerId, status: 'pending', seen: false, _tokenId },
        ],
      };
      mailLink(state, account, origin, _tokenId);
      return {};
    },
  ),
  ...['/user/profile/send-merge-account-email', '/user/profile/mergeAccountEmail'].map((path) =>
    route('POST', { path, body: Type.Object({}) }, ({ state, account, origin }) => {
      // Takes the token of the merge that is already pending, so the new mail repeats the same
      // link.
      const tokenId = pendingOf(account)?._tokenId ?? '';
      const merge = mergesOf(state).get(tokenId);
      if (!merge) throw new Refusal(404);
      merge.mails += 1;
      mailLink(state, account, origin, tokenId);
      return {};
    }),
  ),
  route(
    'PUT',
    { path: '/user/profile/merge-account-seen', body: Type.Object({ seen: Type.Literal(true) }) },
    ({ account }) => {
      const { profile } = account;
      // Marks all entries as seen, whatever their status.
      const accountsMerge = profile.accountsMerge.map((entry) => ({ ...entry, seen: true }));
      account.profile = { ...profile, accountsMerge };
      return {};
    },
  ),
  route('GET', { path: '/token/:id/custom-status' }, ({ state, params }) => {
    const merge = mergesOf(state).get(params.id ?? '');
    if (!merge) throw new Refusal(404);
    return { status: merge.done ? 'success' : 'pending' };
  }),
];
