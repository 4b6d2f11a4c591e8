import { StyleSheet, View } from 'react-native';
import { FloatingLabelField } from '../../../components/fields/FloatingLabelField';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';
import { ErrorStrip } from '../chrome/ErrorStrip';
import { WeakPassword } from '../chrome/WeakPassword';
import { SentMail } from './SentMail';

interface ChangePasswordBlocProps {
  readonly email: string;
  readonly password?: string;
  /** The mail that asks to confirm the new password is on its way. */
  readonly emailSent?: boolean;
  readonly errorPassword?: boolean;
  /** The new password does not count yet: the mail has not been answered. */
  readonly invalidLogin?: boolean;
  /** The server refused the new password. */
  readonly errorChangePassword?: object | null;
  readonly minPasswordLength?: number;
  readonly minVariationNumber?: number;
  readonly updatePassword?: (password: string) => void;
  readonly validate?: () => void;
}

/** Asks for a new password, then says that a mail has to be answered. */
export function ChangePasswordBloc({
  email,
  password,
  emailSent = false,
  errorPassword = false,
  invalidLogin = false,
  errorChangePassword,
  minPasswordLength,
  minVariationNumber,
  updatePassword,
  validate,
}: ChangePasswordBlocProps) {
  const t = useTranslation();
  if (emailSent) {
    return (
      <View style={styles.sent}>
        <SentMail />
        <Text style={styles.confirmation}>
          {`${t('global-user:login.emailTo')} ${email} \r\n${t('global-user:login.emailConfirm')}`}
        </Text>
        {invalidLogin && <ErrorStrip text={t('global-user:login.invalid')} />}
      </View>
    );
  }
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        {t('global-user:login.chooseNewPasswordText')}
      </Text>
      <FloatingLabelField
        label={t('global-user:login.passwordChoosePlaceholder')}
        value={password}
        onChangeText={updatePassword}
        onSubmitEditing={validate}
        submitBehavior="submit"
        secureTextEntry
        autoComplete="new-password"
        returnKeyType="next"
      />
      {(errorPassword || !!errorChangePassword) && (
        <WeakPassword
          minPasswordLength={minPasswordLength}
          minVariationNumber={minVariationNumber}
          testID="login.default.change.error.invalidpassword.view"
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 6, fontSize: 18, color: 'white', textAlign: 'center' },
  sent: { alignItems: 'center', gap: 16 },
  confirmation: { fontSize: 16, lineHeight: 23, color: 'white', textAlign: 'center' },
});
