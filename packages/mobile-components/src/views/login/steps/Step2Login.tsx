/*
 * Draws the password field of an existing account and, under it, the link for a forgotten
 * password. The password belongs to the caller; only whether it is readable is kept here. A
 * refused login changes the lower part as a whole: an error line appears, the ground turns white
 * and the link turns red, which points to the way out just when it is needed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { FloatingLabelField } from '../../../components/fields/FloatingLabelField';
import { RevealButton } from '../../../components/fields/RevealButton';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';
import { ErrorStrip } from '../chrome/ErrorStrip';
import type { LoginStep } from '../loginSteps';
import { useFocusAtStep } from './useFocusAtStep';

interface Step2LoginProps {
  readonly password: string;
  readonly currentStep: LoginStep;
  /**
   * In useLoginFlow this stands for a 401 alone. Other refusals in this step are reported through
   * networkError, and the flag goes with the next edit of the password or email, or with a new
   * attempt.
   */
  readonly invalidLogin: boolean;
  readonly updatePassword: (password: string) => void;
  /**
   * Called by the keyboard's key. With submitBehavior "submit" the field keeps its focus, so a
   * refused password can be corrected at once.
   */
  readonly validate: () => void;
  readonly changePassword: () => void;
}

/** Asks for the password of an account that exists. */
export function Step2Login({
  password,
  currentStep,
  invalidLogin,
  updatePassword,
  validate,
  changePassword,
}: Step2LoginProps) {
  const t = useTranslation();
  const field = useFocusAtStep(currentStep, 'step2-login');
  // Kept outside the button, which is gone while the field is empty: a password that was readable
  // before it was deleted is readable again when typed anew.
  const [isRevealed, setIsRevealed] = useState(false);
  return (
    <>
      <View testID="login.default.authentication.password.view" />
      <FloatingLabelField
        ref={field}
        label={t('global-user:login.passwordEnterPlaceholder')}
        labelColor="#ccc"
        value={password}
        onChangeText={updatePassword}
        onSubmitEditing={validate}
        submitBehavior="submit"
        secureTextEntry={!isRevealed}
        autoComplete="current-password"
        returnKeyType="next"
        testID="login.default.authentication.password.input"
      >
        {password !== '' && (
          <RevealButton
            isRevealed={isRevealed}
            onPress={() => setIsRevealed(!isRevealed)}
            style={styles.reveal}
          />
        )}
      </FloatingLabelField>
      <View style={invalidLogin && styles.refusal}>
        {invalidLogin && <ErrorStrip text={t('global-user:login.invalid')} style={styles.refused} />}
        <OpacityTouchable
          accessibilityRole="link"
          testID="login.default.authentication.changepassword.touchable"
          onPress={changePassword}
          style={styles.forgotten}
        >
          <Text style={[styles.forgottenText, invalidLogin && styles.alarming]}>
            {t('global-user:login.password-forget-link')}
          </Text>
        </OpacityTouchable>
      </View>
    </>
  );
}

/**
 * alarming has to follow forgottenText in the style list: its red replaces the white, which could
 * not be read on the white ground of refusal.
 */
const styles = StyleSheet.create({
  reveal: { marginBottom: 5 },
  forgotten: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  forgottenText: { color: 'white', fontSize: 15, textAlign: 'center' },
  refusal: { marginTop: 8, borderRadius: 6, backgroundColor: 'white' },
  refused: { marginTop: 4, paddingBottom: 0, fontWeight: 'bold' },
  alarming: { color: '#ff0000', textDecorationLine: 'underline' },
});
