import { Type } from '@sinclair/typebox';
import { Refusal, route } from '../route';
import { type Account, configurationsOf, kept, type LearningState, newId } from '../state';

type Merge = {
  readonly fromId: string;
  readonly intoId: string;
  /** Validation mails sent. */
  mails: number;
  done: boolean;
};

/** Merges of two accounts of one person, by the id of the token in the mail. */
export const mergesOf = kept(() => new Map<string, Merge>());

const pendingOf = (account: Account) =>
  account.profile.accountsMerge.find(({ status }) => status === 'pending');

/** What the link in the mail does, or the login that a merge asked for. */
export function finishMerge(state: LearningState, tokenId: string, keeper?: Account): void {
  const merge = mergesOf(state).get(tokenId);
  if (!merge) throw new Refusal(404);
  if (merge.done) return;
  merge.done = true;
  const source = state.accounts.get(merge.fromId);
  const target = keeper ?? state.accounts.get(merge.intoId);
  if (!source || !target) throw new Refusal(404);
  const points = source === target ? source.profile.points : source.profile.points + target.profile.points;
  for (const account of new Set([source, target])) {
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

export const mergeRoutes = [
  route(
    'POST',
    { path: '/user/profile/init-merge-account', body: Type.Object({ mergeIntoUserId: Type.String() }) },
    ({ state, account, body }) => {
      const { profile } = account;
      if (!profile.duplicates.some(({ _id }) => _id === body.mergeIntoUserId)) throw new Refusal(404);
      const _tokenId = newId();
      mergesOf(state).set(_tokenId, {
        fromId: account._id,
        intoId: body.mergeIntoUserId,
        mails: 1,
        done: false,
      });
      const _ownerId = configurationsOf(state, account)[0]?._memberId ?? '';
      account.profile = {
        ...profile,
        accountsMerge: [
          ...profile.accountsMerge.filter((entry) => entry._ownerId !== _ownerId),
          { _ownerId, status: 'pending', seen: false, _tokenId },
        ],
      };
      return {};
    },
  ),
  ...['/user/profile/send-merge-account-email', '/user/profile/mergeAccountEmail'].map((path) =>
    route('POST', { path, body: Type.Object({}) }, ({ state, account }) => {
      const merge = mergesOf(state).get(pendingOf(account)?._tokenId ?? '');
      if (!merge) throw new Refusal(404);
      merge.mails += 1;
      return {};
    }),
  ),
  route(
    'PUT',
    { path: '/user/profile/merge-account-seen', body: Type.Object({ seen: Type.Literal(true) }) },
    ({ account }) => {
      const { profile } = account;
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
