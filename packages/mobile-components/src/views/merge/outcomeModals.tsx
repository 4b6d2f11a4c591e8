import { getDisplayName } from '@meridane/core/users/account';
import { markMergeSeen } from '@meridane/core/users/merge';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { AvatarProgressCircle } from '../../components/avatars/AvatarProgressCircle';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import { WaitingIcon } from '../../components/icons/icons';
import { CardModal, useCardMoves } from '../../components/modals/CardModal';
import { CardButton, CardColumn, CardText, CardTitle } from '../../components/modals/cardParts';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';

/** Told once: closing it marks the merge as seen. */
function OutcomeModal({ label, children }: { readonly label: string; readonly children: ReactNode }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const moves = useCardMoves();
  const markSeen = () => dispatch(markMergeSeen());
  return (
    <CardModal label={label} moves={moves} onDismiss={markSeen}>
      <CardColumn>
        {children}
        <CardButton text={t('global-user:close')} onPress={() => moves.close(markSeen)} />
      </CardColumn>
    </CardModal>
  );
}

export function MergeAccountDoneModal() {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  const name = useAppSelector(getDisplayName);
  const title = t('global-user:mergeAccount.doneModal.title');
  return (
    <OutcomeModal label={title}>
      <AvatarProgressCircle
        size={100}
        circleSize={0}
        hideProgressCircle
        pointsBackgroundColor={mainColor}
        pointsTextColor={mainColorText}
      />
      <CardText isBold>{name}</CardText>
      <CardTitle color={mainColor}>{title}</CardTitle>
      <CardText>{t('global-user:mergeAccount.doneModal.text')}</CardText>
    </OutcomeModal>
  );
}

export function MergeAccountErrorModal() {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const text = t('global-user:mergeAccount.errorModal.text');
  return (
    <OutcomeModal label={text}>
      <WaitingIcon fill={mainColor} style={styles.illustration} />
      <CardText>{text}</CardText>
    </OutcomeModal>
  );
}

const styles = StyleSheet.create({ illustration: { width: 120, height: 120 } });
