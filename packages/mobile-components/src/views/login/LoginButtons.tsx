/*
 * Lists the ways to log in as buttons, in a fixed order: the edition's main login, its alternate
 * ones, then the email login for outsiders. The configuration decides which appear and how they
 * are styled, and a press is handed to the flow, which moves the login on. An optional picture
 * fills the space below the buttons.
 */
import type { LoginType } from '@meridane/core/config/records';
import { largeScreen } from '@meridane/core/context/layout';
import { translateComputed } from '@meridane/core/i18n/translate';
import { canSignIn } from '@meridane/platform/googleSignIn';
import { Picture } from '@meridane/platform/picture';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import type { FullLoginConfig } from './loginConfig';
import { LoginTypeButton } from './signOn/LoginTypeButton';
import type { LoginFlow } from './useLoginFlow';

interface LoginButtonsProps {
  readonly config: FullLoginConfig;
  readonly flow: LoginFlow;
}

/** The ways in that the edition offers, and its picture below them. */
export function LoginButtons({ config, flow }: LoginButtonsProps) {
  const t = useTranslation();
  const design = useDesign();
  const isLarge = largeScreen(useWindowDimensions());
  // An edition without alternate logins gets an empty list, so the filter and map below need no
  // check.
  const { type, insiderStyle, outsiderStyle, alternateLogins = [], allowOutsiderLogin } = config;
  const { goToLogin: onPress, goToNextPage, showNetworkError } = flow;
  const shared = { design, onPress, showNetworkError };
  // Google is offered where `canSignIn` accepts the configuration; the other types pass without a
  // test. Both the main login and the alternates go through it.
  const isOffered = (loginType: LoginType) => loginType !== 'google' || canSignIn(config);
  // `loginKey` serves twice: as the React key, so it has to be unique among the alternates, and as
  // part of the translation's name. The key "google" asks for `login.googleButtonText`.
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {type && isOffered(type) && (
        <LoginTypeButton
          {...shared}
          loginType={type}
          loginLabel={t('global-user:login.insiderButtonText')}
          loginStyles={insiderStyle}
          goToNextPage={goToNextPage}
        />
      )}
      {alternateLogins
        .filter(({ loginType }) => isOffered(loginType))
        .map(({ loginKey, loginType, loginBtnStyles }) => (
          <LoginTypeButton
            key={loginKey}
            {...shared}
            loginType={loginType}
            loginLabel={translateComputed(`global-user:login.${loginKey}ButtonText`)}
            loginStyles={loginBtnStyles}
            goToNextPage={goToNextPage}
          />
        ))}
      {allowOutsiderLogin && (
        <LoginTypeButton
          {...shared}
          loginType="email"
          loginLabel={t('global-user:login.outsiderButtonText')}
          loginStyles={outsiderStyle}
        />
      )}
      {!!config.bgImage && (
        <View style={styles.pictureBox}>
          <Picture
            source={config.bgImage}
            resizeMode="contain"
            contentPosition="bottom"
            style={[styles.picture, isLarge && styles.widePicture, config.bgImageStyle]}
          />
        </View>
      )}
    </ScrollView>
  );
}

/**
 * `content` is at least as high as the view, which lets `pictureBox` take what the buttons leave.
 * On a low screen it stops shrinking at 120 and the page scrolls. The edition's own picture style
 * is applied last and so overrides these widths.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center' },
  pictureBox: { flex: 1, width: '100%', minHeight: 120, paddingVertical: 45, alignItems: 'center' },
  picture: { width: '92%', height: '100%' },
  widePicture: { width: '100%' },
});
