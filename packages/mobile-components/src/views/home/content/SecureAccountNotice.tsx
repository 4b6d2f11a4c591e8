/*
 * Shows a notice with two actions while the selected account state says that the user isn't
 * secured. One action fetches the user again, and the other requests an email. A local step picks
 * what is drawn: the first request, a more insistent one, or a timed confirmation that falls back
 * to the first. The account state outranks the step, so the notice goes as soon as the store
 * reports a secured account.
 */
import { isUserAccountSecured } from '@meridane/core/users/account';
import { fetchUser, sendSecureAccountEmail } from '@meridane/core/users/thunks';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { LinkButton } from '../../../components/buttons/LinkButton';
import { colors, FAINT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { MailSentAnimation } from '../../../components/drawings/mailSent';
import { usePlayOnce } from '../../../components/drawings/progress';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { MailIcon } from '../../../components/icons/icons';
import { Announcement } from '../../../components/notices/Announcement';
import { useSpoken } from '../../../components/notices/useSpoken';
import { useAppSelector } from '../../../components/state/hooks';
import { useRequest } from '../../../components/state/useRequest';
import { Text } from '../../../components/text/Text';

const NEED_SECURE_ACCOUNT = 'need-secure-account';
const STILL_NOT_SECURED = 'still-not-secured';
const MAIL_SENT = 'mail-sent';
/**
 * The path is need to still-not-secured after a check, either of these to mail-sent after a
 * sending, and mail-sent back to need when the animation ends.
 */
type Step = typeof NEED_SECURE_ACCOUNT | typeof STILL_NOT_SECURED | typeof MAIL_SENT;

/**
 * The same sentence is announced through useSpoken and set as the image's label, since the drawing
 * itself holds no readable text.
 */
function Confirmation({ onEnd }: { readonly onEnd: () => void }) {
  const text = useTranslation()('global-user:secureAccountMsg.mailSent');
  useSpoken(text);
  // The animation gets 8000 ms, and its end is what moves the parent on; without onEnd the notice
  // would stay on the confirmation.
  const progress = usePlayOnce(8000, { onEnd });
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={text}>
      <MailSentAnimation progress={progress} size={160} />
    </View>
  );
}

/** Asks for the validation of the user's address, until the server says that it is done. */
export function SecureAccountNotice() {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  const isSecured = useAppSelector(isUserAccountSecured);
  // Two separate requests keep the buttons independent: a running check disables only the first
  // button, a running sending only the link.
  const check = useRequest();
  const mail = useRequest();
  const [step, setStep] = useState<Step>(NEED_SECURE_ACCOUNT);
  if (isSecured) return null;

  // Neither button is drawn during the confirmation, so no second email can be requested from here
  // until it has ended. A failed sending never reaches this step, because only 'complete' sets it.
  if (step === MAIL_SENT) {
    return (
      <View style={styles.body}>
        <Confirmation onEnd={() => setStep(NEED_SECURE_ACCOUNT)} />
      </View>
    );
  }
  // A profile that is validated takes the notice away.
  const insist = () => setStep(STILL_NOT_SECURED);
  // A check that completes and one that fails both lead here, so being offline gives the insistent
  // text too. After a successful validation the step is set as well, but the early return hides
  // it.
  const isInsisting = step === STILL_NOT_SECURED;
  return (
    <View style={styles.body}>
      <MailIcon fill={FAINT_COLOR} style={styles.icon} />
      {isInsisting && (
        <Announcement
          text={t('global-user:secureAccountMsg.stillNotSecuredImportantText')}
          style={[styles.text, styles.important]}
        />
      )}
      <Text style={styles.text}>
        {t(
          isInsisting
            ? 'global-user:secureAccountMsg.stillNotSecuredText'
            : 'global-user:secureAccountMsg.needSecureAccountText',
        )}
      </Text>
      <ActionButton
        text={t('global-user:secureAccountMsg.validateAccount')}
        bgColor={mainColor}
        textColor={mainColorText}
        textNbOfLines={2}
        btnStyle={styles.button}
        disabled={check.isRunning}
        onPress={() => check.send(fetchUser(), { complete: insist, error: insist })}
      />
      <LinkButton
        text={t('global-user:secureAccountMsg.sendMail')}
        textColor={mail.isRunning ? FAINT_COLOR : TEXT_COLOR}
        disabled={mail.isRunning}
        onPress={() => mail.send(sendSecureAccountEmail(), { complete: () => setStep(MAIL_SENT) })}
      />
    </View>
  );
}

/**
 * The minimum height of 260 exceeds the 160 of the animation, which limits how far the content
 * around the notice jumps when the step changes.
 */
const styles = StyleSheet.create({
  body: {
    width: 300,
    minHeight: 260,
    marginTop: 16,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
  },
  icon: { width: 45, height: 45 },
  text: { fontSize: 13, lineHeight: 18, textAlign: 'center', color: TEXT_COLOR },
  important: { fontWeight: 'bold', color: colors.danger },
  button: { alignSelf: 'stretch', height: 44 },
});
