/*
 * Leads through the merge in two steps, chosen by whether the state holds a merge token. Without
 * one the user is asked to begin; once one appears, the waiting step takes over without any call
 * between the two.
 */
import { getAccountMergeTokenId, getFirstDuplicateAccountUserId } from '@meridane/core/users/account';
import { markMergeSeen } from '@meridane/core/users/merge';
import { useTranslation } from '../../components/i18n/useTranslation';
import { CardModal, useCardMoves } from '../../components/modals/CardModal';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { MergeAccountInitStep, MergeAccountValidationStep } from './mail/steps';

/** The user has a second account with the same address: a mail's link makes one of them. */
export function MergeAccountMailValidationModal() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const moves = useCardMoves();
  const mergeIntoUserId = useAppSelector(getFirstDuplicateAccountUserId);
  // Also decides on the cross, which is there only once a token exists. As the key of the waiting
  // step, a new token gives it a fresh count and a fresh poll.
  const tokenId = useAppSelector(getAccountMergeTokenId);
  return (
    <CardModal
      label={t('global-user:mergeAccount.mailValidationModal.validationTitle')}
      moves={moves}
      onDismiss={() => dispatch(markMergeSeen())}
      hasCross={!!tokenId}
    >
      {tokenId ? (
        <MergeAccountValidationStep key={tokenId} mergeTokenId={tokenId} />
      ) : (
        <MergeAccountInitStep mergeIntoUserId={mergeIntoUserId} />
      )}
    </CardModal>
  );
}
