import { alpha } from '@meridane/core/design/colors';
import { createUser } from '@meridane/core/session/account';
import { isEmailValid, isPasswordValid } from '@meridane/core/session/credentials';
import { getLoginConfig } from '@meridane/core/session/loginConfig';
import type { RequestError } from '@meridane/core/state/lifecycle';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { Picture } from '@meridane/platform/picture';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import defaultPicture from '../../../assets/images/default-login.jpg';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useKeyboardHeight } from '../../../components/device/useKeyboardHeight';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { MailIcon } from '../../../components/icons/icons';
import { Announcement } from '../../../components/notices/Announcement';
import { ThreeBounce } from '../../../components/progress/ThreeBounce';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { goToHome, goToLogin } from '../../../navigation/actions';
import type { ScreenProps } from '../../../navigation/screenProps';
import { enterWith } from '../enterWith';
import { completeLoginConfig } from '../loginConfig';
import { useLater } from '../useLater';
import { AccountField } from './AccountField';
import { NewcomerDrawing } from './NewcomerDrawing';
import { PadlockIcon } from './PadlockIcon';
import { GREEN, styles as shared } from './styles';

type Problem = 'errorEmail' | 'errorPassword' | 'loginExist' | 'error';

/** A page of its own for a new account. */
export function CreateAccount({ route }: ScreenProps<'CreateAccount'>) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const later = useLater();
  const keyboardHeight = useKeyboardHeight();
  const { minPasswordLength, minVariationNumber } = completeLoginConfig(useAppSelector(getLoginConfig));
  const [email, setEmail] = useState(route.params?.email ?? '');
  const [password, setPassword] = useState('');
  const [isLoading, setIsLoading] = useState(false);
  const [problems, setProblems] = useState<readonly Problem[]>([]);
  const isSending = useRef(false);

  const add = (problem: Problem) => setProblems((others) => [...new Set([...others, problem])]);
  const clear = (...solved: readonly Problem[]) =>
    setProblems((others) => others.filter((problem) => !solved.includes(problem)));

  const fail = ({ status }: RequestError) => {
    isSending.current = false;
    setIsLoading(false);
    add(status === 409 ? 'loginExist' : 'error');
  };
  const enter = () => dispatch(fetchAll()).subscribe({ complete: () => dispatch(goToHome()) });
  const create = () =>
    dispatch(enterWith(createUser(email, password))).subscribe({
      complete: () => later(enter, 50),
      error: fail,
    });

  const submit = () => {
    if (!isEmailValid(email)) return add('errorEmail');
    if (!isPasswordValid(password, minPasswordLength, minVariationNumber)) return add('errorPassword');
    // A second request would be told that the account exists, and hide that it was made.
    if (isSending.current) return;
    isSending.current = true;
    clear('error');
    setIsLoading(true);
    later(create, 500);
  };

  const messages: Readonly<Record<Problem, string>> = {
    errorEmail: t('global-user:login.invalidEmail'),
    loginExist: t('global-user:login.loginExist'),
    error: t('global-user:login.networkUnavailable'),
    errorPassword: t('global-user:login.createPasswordInvalid', {
      minChar: minPasswordLength,
      minVariationNumber,
    }),
  };
  const order: readonly Problem[] = ['errorEmail', 'loginExist', 'error', 'errorPassword'];

  return (
    <View style={shared.container}>
      <View
        accessible
        accessibilityRole="header"
        aria-level={1}
        accessibilityLabel={t('global-user:login.createAccount')}
        style={[styles.band, keyboardHeight > 0 && styles.lowBand]}
      >
        <Picture source={defaultPicture} style={StyleSheet.absoluteFill} />
        <View style={[StyleSheet.absoluteFill, styles.tint]}>
          <NewcomerDrawing />
        </View>
      </View>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.form}
        contentContainerStyle={[styles.column, { paddingBottom: keyboardHeight }]}
      >
        <AccountField
          label={t('global-user:login.emailChoosePlaceholder')}
          Icon={MailIcon}
          value={email}
          onChangeText={(text) => {
            setEmail(text.trim());
            clear('errorEmail', 'loginExist');
          }}
          inputMode="email"
          returnKeyType="next"
          autoCorrect={false}
        />
        <AccountField
          label={t('global-user:login.passwordEnterPlaceholder')}
          Icon={PadlockIcon}
          value={password}
          onChangeText={(text) => {
            setPassword(text);
            clear('errorEmail', 'errorPassword');
          }}
          secureTextEntry
          returnKeyType="send"
        />
        <OpacityTouchable onPress={submit} style={[shared.createAccountButton, styles.create]}>
          <Text style={shared.connectText}>{t('global-user:login.createAccount')}</Text>
        </OpacityTouchable>
        {order
          .filter((problem) => problems.includes(problem))
          .map((problem) => (
            <Announcement key={problem} text={messages[problem]} style={shared.error} />
          ))}
        {isLoading && (
          <View
            accessibilityRole="progressbar"
            accessibilityLabel={t('global-user:notifications.loadingStart')}
            style={shared.loading}
          >
            <ThreeBounce size={14} color="#F6B111" />
          </View>
        )}
      </ScrollView>
      <OpacityTouchable
        onPress={() => dispatch(goToLogin({ email }))}
        style={shared.alreadyHaveAccountButton}
      >
        <Text style={styles.known}>{t('global-user:login.alreadyHaveAnAccount')}</Text>
      </OpacityTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { flex: 1, overflow: 'hidden' },
  lowBand: { flex: 0.3 },
  tint: { padding: 10, backgroundColor: alpha(GREEN, 0.8) },
  form: { flex: 2, backgroundColor: '#EEEEEF' },
  column: { width: '100%', maxWidth: 560, alignSelf: 'center' },
  create: { marginTop: 50 },
  known: { fontSize: 16, color: 'white' },
});
