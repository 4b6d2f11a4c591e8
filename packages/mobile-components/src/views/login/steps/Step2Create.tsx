/*
 * Draws the password field of a new account with a strength bar under it. The password and both
 * error flags come in as props, and each edit goes out through updatePassword with its leading
 * white space cut off, so the caller's state decides what the field shows. The keyboard's key
 * calls validate and leaves the focus in the field. Only two things are kept here: whether the
 * password is readable and whether the explanation is open. The two error lines don't exclude each
 * other, so a weak password and a taken login can show together.
 */
import { wideScreen } from '@meridane/core/context/layout';
import { brighten } from '@meridane/core/design/mixing';
import { useState } from 'react';
import { StyleSheet, TextInput, useWindowDimensions, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { NO_OUTLINE } from '../../../components/design/noOutline';
import { useDesign } from '../../../components/design/useDesign';
import { RevealButton } from '../../../components/fields/RevealButton';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { InfoIcon } from '../../../components/icons/icons';
import { Overlay } from '../../../components/modals/Overlay';
import { PlatformModal } from '../../../components/modals/PlatformModal';
import { FONT } from '../../../components/text/font';
import { ErrorStrip } from '../chrome/ErrorStrip';
import { WeakPassword } from '../chrome/WeakPassword';
import type { LoginStep } from '../loginSteps';
import { NewAccountHeading } from './NewAccountHeading';
import { PasswordStrengthBar } from './PasswordStrengthBar';
import { PasswordStrengthInfo } from './PasswordStrengthInfo';
import { useFocusAtStep } from './useFocusAtStep';

export interface CreationProps {
  readonly email: string;
  readonly password: string;
  /**
   * In useLoginFlow, createAccount sets this before any request goes out, when the password breaks
   * the length or variation rule; the next edit of the password clears it.
   */
  readonly errorPassword: boolean;
  /**
   * Follows a 409 answer in useLoginFlow. A new password leaves it standing, because the clash is
   * about the email: updateEmail clears it.
   */
  readonly loginExist: boolean;
  readonly currentStep: LoginStep;
  /**
   * Used here only to tell the rule, in the weak-password line and in the explanation. The check
   * itself is isStrong in useLoginFlow, so a differing value here would explain a rule that isn't
   * applied.
   */
  readonly minPasswordLength: number;
  readonly minVariationNumber: number;
  readonly updatePassword: (password: string) => void;
}

interface Step2CreateProps extends CreationProps {
  readonly accountCreationColor: string;
  readonly validate: () => void;
}

/** Asks for the password of a new account. */
export function Step2Create({
  email,
  password,
  errorPassword,
  loginExist,
  currentStep,
  accountCreationColor,
  minPasswordLength,
  minVariationNumber,
  updatePassword,
  validate,
}: Step2CreateProps) {
  const t = useTranslation();
  const design = useDesign();
  // The hook draws the step anew when the window changes, as on rotation, so the bar keeps its
  // share: a third of a wide window, 400 of 1200 for example, or else the whole width.
  const dimensions = useWindowDimensions();
  // goTo in useLoginFlow sets this step before its layer starts to grow, so the field takes the
  // focus while the layer is still opening.
  const field = useFocusAtStep(currentStep, 'step2-create');
  const [isRevealed, setIsRevealed] = useState(false);
  // The modal is mounted only while this is true, so both ways out of it, onEscape and closeModal,
  // have to set it back to false.
  const [isExplained, setIsExplained] = useState(false);
  const hint = t('global-user:login.passwordChoosePlaceholder');
  return (
    <>
      <NewAccountHeading email={email} />
      <View style={styles.field}>
        <TextInput
          ref={field}
          accessibilityLabel={hint}
          placeholder={hint}
          placeholderTextColor="white"
          selectionColor="white"
          value={password}
          onChangeText={(text) => updatePassword(text.trimStart())}
          onSubmitEditing={validate}
          submitBehavior="submit"
          secureTextEntry={!isRevealed}
          autoComplete="off"
          autoCapitalize="none"
          autoCorrect={false}
          spellCheck={false}
          returnKeyType="send"
          underlineColorAndroid="transparent"
          allowFontScaling={false}
          style={styles.input}
        />
        <RevealButton isRevealed={isRevealed} onPress={() => setIsRevealed(!isRevealed)} />
      </View>
      <View style={styles.strength}>
        <PasswordStrengthBar
          password={password}
          barColor={brighten(accountCreationColor, 1)}
          width={wideScreen(dimensions) ? dimensions.width / 3 : dimensions.width}
        />
        <OpacityTouchable
          accessibilityLabel={t('global-user:login.passwordStrength.explanation.title')}
          onPress={() => setIsExplained(!isExplained)}
          hitSlop={12}
          style={styles.info}
        >
          <InfoIcon fill="white" style={styles.infoIcon} />
        </OpacityTouchable>
      </View>
      {errorPassword && (
        <WeakPassword minPasswordLength={minPasswordLength} minVariationNumber={minVariationNumber} />
      )}
      {loginExist && <ErrorStrip text={t('global-user:login.loginExist')} />}
      {isExplained && (
        <PlatformModal
          aria-label={t('global-user:login.passwordStrength.explanation.title')}
          animationType="slide"
          transparent
          onEscape={() => setIsExplained(false)}
        >
          <View style={styles.explanation}>
            <Overlay />
            <PasswordStrengthInfo
              design={design}
              minPasswordLength={minPasswordLength}
              closeModal={() => setIsExplained(false)}
            />
          </View>
        </PlatformModal>
      )}
    </>
  );
}

/**
 * Order counts in input: FONT comes first so that the size and colour below win over it, and
 * NO_OUTLINE last so that nothing undoes it. The info button is positioned absolutely, which
 * leaves the bar centred as if it were alone in its row.
 */
const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 2, borderBottomColor: 'white' },
  input: {
    ...FONT,
    flex: 1,
    minWidth: 0,
    height: 40,
    padding: 0,
    fontSize: 17,
    color: 'white',
    ...NO_OUTLINE,
  },
  strength: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', marginTop: 4 },
  info: { position: 'absolute', right: 5 },
  infoIcon: { width: 20, height: 20 },
  explanation: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
