import { getCurrentOwnerMemberId } from '../context/organisation';
import type { RootState } from '../state/rootState';
import { getChosenName, getUserAlias, getUserFullName } from './names';
import type { MaybePerson } from './person';
import type { AccountMerge, UserProfileRecord } from './profile';

const NO_ACCOUNTS: readonly UserProfileRecord[] = [];

function getEmailName(user: MaybePerson): string {
  const email = user?.email?.trim() ?? '';
  const end = email.lastIndexOf('@');
  return end > 0 ? email.slice(0, end) : email;
}

/** The name on the pages of the user's own account; rankings and lists have another, see `names`. */
export const getUserDisplayName = (user: MaybePerson): string =>
  getUserFullName(user) ||
  getChosenName(user) ||
  getUserAlias(user) ||
  getEmailName(user) ||
  (user?.login?.trim() ?? '');

export const getDisplayName = ({ userProfile }: RootState): string => getUserDisplayName(userProfile);

export const isUserAccountSecured = ({ userProfile }: RootState): boolean => !!userProfile.isAccountSecured;

// Several accounts of one person

export const getDuplicatesAccounts = ({ userProfile }: RootState): readonly UserProfileRecord[] =>
  userProfile.duplicates ?? NO_ACCOUNTS;

export const checkIfHasDuplicateAccounts = (state: RootState): boolean =>
  getDuplicatesAccounts(state).length > 0;

export const getFirstDuplicateAccountUserId = (state: RootState): string | null =>
  getDuplicatesAccounts(state)[0]?._id ?? null;

/** The merge under the organisation for which the user works. */
export function getAccountMergeData(state: RootState): AccountMerge | null {
  const owner = getCurrentOwnerMemberId(state);
  return (owner && state.userProfile.accountsMerge?.find(({ _ownerId }) => _ownerId === owner)) || null;
}

const isMergePending = (state: RootState): boolean => getAccountMergeData(state)?.status === 'pending';

export const isInValidMergeProcess = (state: RootState): boolean =>
  isMergePending(state) && !!getAccountMergeData(state)?.needMerge;

export const isAccountMergePendingAndNotSeen = (state: RootState): boolean =>
  isMergePending(state) && !getAccountMergeData(state)?.seen;

export const getAccountMergeTokenId = (state: RootState): string | null =>
  getAccountMergeData(state)?._tokenId ?? null;

/** The user has put off a merge of accounts: the home offers to take it up again. */
export function canShowMergeBanner(state: RootState): boolean {
  const merge = getAccountMergeData(state);
  return checkIfHasDuplicateAccounts(state) && merge?.status === 'pending' && !!merge.seen;
}
