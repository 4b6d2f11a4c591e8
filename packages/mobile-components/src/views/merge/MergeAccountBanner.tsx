/*
 * Keeps the pending merge in view on the home page, with buttons to check it and to send the mail
 * again. Both go through useValidation, which allows for one running request and counts the checks
 * that came too early. Unlike MergeAccountValidationStep, this banner does not poll: it checks
 * only when the button is pressed.
 */
import { getAccountMergeTokenId } from '@meridane/core/users/account';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../components/buttons/ActionButton';
import { LinkButton } from '../../components/buttons/LinkButton';
import { TEXT_COLOR } from '../../components/design/colors';
import { useTranslation } from '../../components/i18n/useTranslation';
import { WarningIcon } from '../../components/icons/icons';
import { useAppSelector } from '../../components/state/hooks';
import { Text } from '../../components/text/Text';
import { BusyLayer, MERGE_GREEN, StillWaiting, useValidation } from './mail/requests';

/** On the home, once the user has closed the modal that waits for the mail's link. */
export function MergeAccountBanner() {
  const t = useTranslation();
  // The token may be null, in which case check does nothing while resend still sends. The count of
  // vain checks belongs to this mount, so it starts at 0 and does not carry over from the modal.
  const { busy, checksInVain, check, resend } = useValidation(useAppSelector(getAccountMergeTokenId));
  // BusyLayer stands last so that it is drawn over the text and the buttons. The buttons are
  // disabled as well, which also holds during the delay before the spinner appears.
  return (
    <View style={styles.banner}>
      <View style={styles.message}>
        <WarningIcon fill="white" style={styles.icon} />
        <Text style={styles.text}>{t('global-user:mergeAccount.needMergeBanner.body')}</Text>
      </View>
      <StillWaiting checksInVain={checksInVain} isOnBanner />
      <View style={styles.actions}>
        <ActionButton
          text={t('global-user:mergeAccount.validationBtn')}
          bgColor={MERGE_GREEN}
          textColor="white"
          btnStyle={styles.button}
          textStyle={styles.buttonText}
          disabled={!!busy}
          onPress={check}
        />
        <LinkButton
          text={t('global-user:mergeAccount.sendEmailBtn')}
          textColor="white"
          disabled={!!busy}
          onPress={resend}
        />
      </View>
      {busy && <BusyLayer busy={busy} isDelayed isOnBanner />}
    </View>
  );
}

/**
 * The text may shrink and the icon may not, so a long translation wraps beside the icon, and the
 * buttons wrap onto a second row when they don't fit.
 */
const styles = StyleSheet.create({
  banner: { alignItems: 'center', gap: 12, padding: 16, backgroundColor: TEXT_COLOR },
  message: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 22, height: 22, flexShrink: 0 },
  text: { flexShrink: 1, fontSize: 13, lineHeight: 18, color: 'white' },
  actions: {
    maxWidth: '100%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
  },
  button: { height: 30, maxWidth: '100%', paddingHorizontal: 14 },
  buttonText: { fontSize: 12 },
});
