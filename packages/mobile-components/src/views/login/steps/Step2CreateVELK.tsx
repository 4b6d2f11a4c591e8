/*
 * Draws three fields, the new password and the shop's login and password, and passes each edit
 * straight to the caller, which holds all the values. It has no validate of its own, so the
 * request has to be started from outside. It goes by the same step name as Step2Create; in
 * useLoginFlow createAccount serves both and picks the shop's request by the login type.
 */
import { StyleSheet, View } from 'react-native';
import { FloatingLabelField } from '../../../components/fields/FloatingLabelField';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ErrorStrip } from '../chrome/ErrorStrip';
import { WeakPassword } from '../chrome/WeakPassword';
import { NewAccountHeading } from './NewAccountHeading';
import type { CreationProps } from './Step2Create';
import { useFocusAtStep } from './useFocusAtStep';

interface Step2CreateVELKProps extends CreationProps {
  readonly parentLogin: string;
  readonly parentPassword: string;
  /**
   * Set in useLoginFlow when the server answers with the code USER_PARENT_PASSWORD_INVALID, which
   * is looked at before the status 409. Editing either the shop's login or its password clears it,
   * as the pair is refused together.
   */
  readonly errorParentPassword: boolean;
  /**
   * Lowers the heading from 65 to 45, which moves the three fields up by 20 while the keyboard
   * takes its part of the screen.
   */
  readonly keyboardDisplayed: boolean;
  readonly updateParentLogin: (parentLogin: string) => void;
  readonly updateParentPassword: (parentPassword: string) => void;
}

/** A new account that a shop vouches for with its own login and password. */
export function Step2CreateVELK({
  email,
  password,
  parentLogin,
  parentPassword,
  errorPassword,
  errorParentPassword,
  loginExist,
  currentStep,
  minPasswordLength,
  minVariationNumber,
  keyboardDisplayed,
  updatePassword,
  updateParentLogin,
  updateParentPassword,
}: Step2CreateVELKProps) {
  const t = useTranslation();
  // Only the first field gets the ref, so the step begins at the new password and not at the
  // shop's login.
  const field = useFocusAtStep(currentStep, 'step2-create');
  const numbers = { minChar: minPasswordLength, minVariationNumber };
  return (
    <>
      <View style={{ height: keyboardDisplayed ? 45 : 65, justifyContent: 'center' }}>
        <NewAccountHeading email={email} />
      </View>
      <FloatingLabelField
        ref={field}
        label={t('global-user:login.passwordChoosePlaceholder')}
        value={password}
        onChangeText={updatePassword}
        secureTextEntry
        returnKeyType="send"
      />
      <FloatingLabelField
        label={t('global-user:login.shopLogin')}
        value={parentLogin}
        onChangeText={updateParentLogin}
        containerStyle={styles.next}
        returnKeyType="send"
      />
      <FloatingLabelField
        label={t('global-user:login.shopPassword')}
        value={parentPassword}
        onChangeText={updateParentPassword}
        containerStyle={styles.next}
        secureTextEntry
        returnKeyType="send"
      />
      {errorPassword && (
        <WeakPassword minPasswordLength={minPasswordLength} minVariationNumber={minVariationNumber} />
      )}
      {errorParentPassword && (
        <ErrorStrip small text={t('global-user:login.parentPasswordInvalid', numbers)} />
      )}
      {loginExist && <ErrorStrip text={t('global-user:login.loginExist')} />}
    </>
  );
}

const styles = StyleSheet.create({ next: { marginTop: 10 } });
