import type { TranslationKey } from '@meridane/core/i18n/translate';
import { StyleSheet, View } from 'react-native';
import { FloatingLabelField } from '../../../components/fields/FloatingLabelField';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ErrorStrip } from '../chrome/ErrorStrip';
import { LoginButton } from './LoginButton';

/** What the login screen hands to a form; it keeps what is typed. */
export interface CredentialsFormProps {
  readonly email: string;
  readonly password: string;
  /** The login was refused, for whatever reason. */
  readonly isRefused: boolean;
  readonly loading: boolean;
  readonly updateEmail: (email: string) => void;
  readonly updatePassword: (password: string) => void;
  readonly logUser: () => void;
}

interface FormTexts {
  readonly loginLabel: TranslationKey;
  readonly refusal: TranslationKey;
  readonly testIDs: {
    readonly login?: string;
    readonly password?: string;
    readonly error: string;
    readonly button: string;
  };
}

/** A login and its password. */
function CredentialsForm({
  email,
  password,
  isRefused,
  loading,
  updateEmail,
  updatePassword,
  logUser,
  loginLabel,
  refusal,
  testIDs,
}: CredentialsFormProps & FormTexts) {
  const t = useTranslation();
  return (
    <>
      <View testID={testIDs.login}>
        <FloatingLabelField
          label={t(loginLabel)}
          value={email}
          onChangeText={updateEmail}
          autoComplete="username"
          returnKeyType="next"
        />
      </View>
      <FloatingLabelField
        testID={testIDs.password}
        label={t('global-user:login.passwordEnterPlaceholder')}
        value={password}
        onChangeText={updatePassword}
        secureTextEntry
        autoComplete="current-password"
        returnKeyType="next"
        containerStyle={styles.next}
      />
      <View style={styles.error}>{isRefused && <ErrorStrip testID={testIDs.error} text={t(refusal)} />}</View>
      <LoginButton loading={loading} onPress={() => logUser()} testID={testIDs.button} />
    </>
  );
}

export const WbtLoginForm = (props: CredentialsFormProps) => (
  <CredentialsForm
    {...props}
    loginLabel="global-user:identifiant"
    refusal="global-user:login.loginInvalid"
    testIDs={{
      login: 'login.wbt.authentication.login.input',
      password: 'login.wbt.authentication.password.input',
      error: 'login.wbt.authentication.error.invalidpassword.view',
      button: 'login.wbt.authentication.connectbutton.view',
    }}
  />
);

export const WebServiceLoginForm = (props: CredentialsFormProps) => (
  <CredentialsForm
    {...props}
    loginLabel="global-user:email"
    refusal="global-user:login.invalid"
    testIDs={{
      error: 'login.webservice.authentication.error.invalidlogin.view',
      button: 'login.webservice.authentication.connectbutton.view',
    }}
  />
);

const styles = StyleSheet.create({ next: { marginTop: 10 }, error: { minHeight: 30 } });
