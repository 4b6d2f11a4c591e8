/*
 * Logs a user in with two presses of one button: the first only brings up the password field, the
 * second sends both texts to the login thunk. All that is typed stays in local state. When the
 * login completes, the app goes to the home page; when it fails, the password is emptied and the
 * address stays for another try.
 */
import { doLoginMobile } from '@meridane/core/session/thunks';
import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Button } from '../components/buttons/Button';
import { useDesign } from '../components/design/useDesign';
import { useTranslation } from '../components/i18n/useTranslation';
import { useAppDispatch } from '../components/state/hooks';
import { goToHome } from '../navigation/actions';

/** Lets people with an address and a password in, until the login screen is there. */
export function ProvisionalLogin() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText } = useDesign();
  const [login, setLogin] = useState('');
  const [password, setPassword] = useState('');
  // Turns true on the first press and never back while the page is mounted. It decides whether the
  // password field is there, and both the label and the action of the button.
  const [isKnown, setIsKnown] = useState(false);

  const connect = () =>
    dispatch(doLoginMobile(login, password)).subscribe({
      // Leaves only when the login has run to its end; values that come on the way are ignored.
      complete: () => dispatch(goToHome()),
      error: () => setPassword(''),
    });

  return (
    <View style={styles.screen}>
      <TextInput
        aria-label={t('global-user:email')}
        autoCapitalize="none"
        value={login}
        onChangeText={setLogin}
        style={styles.field}
      />
      {isKnown && (
        <TextInput
          aria-label={t('global-user:login.passwordEnterPlaceholder')}
          secureTextEntry
          value={password}
          onChangeText={setPassword}
          style={styles.field}
        />
      )}
      <Button
        label={isKnown ? t('global-user:login.connect') : t('global-user:confirm')}
        bgColor={mainColor}
        textColor={mainColorText}
        onPress={() => (isKnown ? connect() : setIsKnown(true))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', padding: 30, gap: 16, backgroundColor: 'white' },
  field: { height: 46, borderWidth: 1, borderColor: '#cccccc', borderRadius: 8, paddingHorizontal: 12 },
});
