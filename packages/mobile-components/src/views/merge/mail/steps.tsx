/*
 * Contains the two steps of the merge modal: one asks for the mail, the other waits until its link
 * is followed. Neither moves on by itself. Their requests update the state, and the modal swaps or
 * removes the step according to what it finds there. The waiting step looks for the result in two
 * ways, by a steady poll and by a button.
 */
import { checkMergeStatusAndFetchData, initMergeProcessAndUpdateData } from '@meridane/core/users/merge';
import { StyleSheet, View } from 'react-native';
import { LinkButton } from '../../../components/buttons/LinkButton';
import { SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { MailIcon } from '../../../components/icons/icons';
import { CardButton, CardColumn, CardText, CardTitle } from '../../../components/modals/cardParts';
import { useAppSelector } from '../../../components/state/hooks';
import { usePoll } from '../../../components/state/usePoll';
import { useRequest } from '../../../components/state/useRequest';
import { BusyLayer, MERGE_GREEN, StillWaiting, useValidation } from './requests';

const POLL_INTERVAL = 5000;

/**
 * Reads the profile itself, so both steps can place it without passing the address down.
 */
const Address = () => <CardText isBold>{useAppSelector(({ userProfile }) => userProfile.email)}</CardText>;

/** Offers the merge. */
export function MergeAccountInitStep({ mergeIntoUserId }: { readonly mergeIntoUserId: string | null }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const { send, isRunning } = useRequest();
  // Without an account to merge into, the press does nothing. Success needs no handler, since the
  // modal changes steps once the merge token is in the state.
  const begin = () => {
    if (mergeIntoUserId) send(initMergeProcessAndUpdateData({ mergeIntoUserId }));
  };
  // The spinner is not delayed here, unlike in the waiting step, so the press is answered at once.
  return (
    <View style={styles.step}>
      <CardColumn>
        <MailIcon fill={mainColor} style={styles.icon} />
        <CardTitle color={mainColor}>{t('global-user:mergeAccount.mailValidationModal.initTitle')}</CardTitle>
        <View>
          <CardText>{t('global-user:mergeAccount.mailValidationModal.initTextFirstPart')}</CardText>
          <Address />
        </View>
        <View>
          <CardText>{t('global-user:mergeAccount.mailValidationModal.initTextSecondPart')}</CardText>
          <Address />
        </View>
        <CardButton
          text={t('global-user:mergeAccount.sendEmailBtn')}
          bgColor={MERGE_GREEN}
          textColor="white"
          disabled={isRunning}
          onPress={begin}
        />
      </CardColumn>
      {isRunning && <BusyLayer busy="send-email" />}
    </View>
  );
}

/** Waits until the link in the mail is followed, on this device or on another. */
export function MergeAccountValidationStep({ mergeTokenId }: { readonly mergeTokenId: string }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  // Covers only what the user starts with the two buttons. The poll below runs apart from it, so
  // its checks neither show the spinner nor add to the count of vain ones.
  const { busy, checksInVain, check, resend } = useValidation(mergeTokenId);
  // The same request as the button's, repeated while this step is mounted. It is told to end on a
  // failure; the button remains for checking by hand.
  usePoll(() => checkMergeStatusAndFetchData({ mergeTokenId }), {
    interval: POLL_INTERVAL,
    endsOnFailure: true,
  });
  return (
    <View style={styles.step}>
      <CardColumn>
        <MailIcon fill={SECONDARY_TEXT_COLOR} style={styles.icon} />
        <CardTitle>{t('global-user:mergeAccount.mailValidationModal.validationTitle')}</CardTitle>
        <View>
          <CardText>{t('global-user:mergeAccount.mailValidationModal.validationText')}</CardText>
          <Address />
        </View>
        <StillWaiting checksInVain={checksInVain} />
        <CardButton text={t('global-user:mergeAccount.validationBtn')} disabled={!!busy} onPress={check} />
        <LinkButton
          text={t('global-user:mergeAccount.sendEmailAgainBtn')}
          textColor={mainColor}
          disabled={!!busy}
          onPress={resend}
        />
      </CardColumn>
      {busy && <BusyLayer busy={busy} isDelayed />}
    </View>
  );
}

/**
 * flexShrink lets the step give way when the card has less height than the content needs. The step
 * is also the box that BusyLayer fills.
 */
const styles = StyleSheet.create({ step: { flexShrink: 1 }, icon: { width: 48, height: 48 } });
