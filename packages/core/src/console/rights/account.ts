import { memo } from '../../common/memo';
import type { CreatorGroupRecord } from '../creatorGroups/records';
import { isSameId, type Maybe } from '../ids';
import type { ConsoleState } from '../state';
import { isEnterprise } from './options';
import type { AccessingAccountRecord, AuthorisationRecord, Rights } from './records';

// For whom the member acts

const findAccount = memo(
  (
    accounts: Maybe<readonly AccessingAccountRecord[]>,
    userId: Maybe<string>,
    authorisationId: Maybe<string>,
  ) =>
    accounts?.find(({ _id, authorisation }) =>
      authorisationId ? authorisation?._id === authorisationId : isSameId(_id, userId),
    ),
);

/** One account may have granted several authorisations: where one is named, it alone decides. */
export const accessingAccount = (
  state: ConsoleState,
  userId?: Maybe<string>,
  authorisationId?: Maybe<string>,
): AccessingAccountRecord | undefined =>
  findAccount(state.memberUserProfile?.accessingAccounts, userId, authorisationId);

/** Nothing while members act for themselves. */
export const currentActingAccount = (state: ConsoleState): AccessingAccountRecord | undefined =>
  accessingAccount(state, state.appContext.actingUserId, state.appContext.actingAuthorisationId);

export const currentAuthorisation = (state: ConsoleState): AuthorisationRecord | undefined =>
  currentActingAccount(state)?.authorisation;

export const creatorGroup = (state: ConsoleState): CreatorGroupRecord | undefined =>
  currentActingAccount(state)?.creatorGroup;

/** The member's own, whoever the member acts for. */
export const memberUserId = (state: ConsoleState): string | undefined =>
  state.memberUserProfile?.profile?._id;

const accountOrMember = (state: ConsoleState) => currentActingAccount(state) ?? state.memberUserProfile;

export const currentAccountLogin = (state: ConsoleState): string | undefined => accountOrMember(state)?.login;
export const currentAccountEmail = (state: ConsoleState): string | undefined => accountOrMember(state)?.email;

export function accessingAccountName(state: ConsoleState): string | undefined {
  const { companyName, firstName, lastName, email } = currentActingAccount(state) ?? {};
  return companyName || (lastName ? `${firstName ?? ''} ${lastName}` : email);
}

export const isEnterpriseMember = (state: ConsoleState): boolean => isEnterprise(state.memberUserProfile);

/**
 * Makes the selector of a right. It asks one family of the acting authorisation; members who act for themselves
 * have every right with the "enterprise" option and none without, unless `forOwnAccount` says otherwise.
 */
export const rightOf =
  <K extends keyof Rights, A extends readonly unknown[]>(
    family: K,
    test: (rights: Rights[K], ...more: A) => boolean,
    forOwnAccount: (state: ConsoleState) => boolean = isEnterpriseMember,
  ) =>
  (state: ConsoleState, ...more: A): boolean => {
    const authorisation: Rights | undefined = currentAuthorisation(state);
    return authorisation ? test(authorisation[family], ...more) : forOwnAccount(state);
  };

// Options

/** Under an authorisation the member's own options do not count. */
export function optionList(state: ConsoleState): readonly string[] | undefined {
  const authorisation = currentAuthorisation(state);
  return authorisation ? authorisation.inheritedOptions : state.memberUserProfile?.options;
}

export const hasNamedOption = (state: ConsoleState, option: string): boolean =>
  !!optionList(state)?.includes(option);

const option = (name: string) => (state: ConsoleState) => hasNamedOption(state, name);

export const optionLmsActivated = option('lms');
export const optionSirhActivated = option('sirh');
export const optionSsoActivated = option('sso');
export const hasOptionHierarchy = option('hierarchy');
export const hasOptionMergeAccount = option('merge-account');
export const hasBetaSessionsOptions = option('beta-sessions');
export const optionLiveActivated = option('live');
export const optionBarcodeScanActivated = option('barcode-scan');
export const optionFeaturePreviewActivated = option('featurePreview');
export const optionTimelineActivated = option('timeline');
export const optionTipsActivated = option('tips');
