import { largeScreen } from '@meridane/core/context/layout';
import { hidePortal, PORTALS } from '@meridane/core/portals/portals';
import { removeMergeToken } from '@meridane/core/session/actions';
import { getSSOLoginUrl, getWebAppUrl } from '@meridane/core/session/loginConfig';
import { loginWithToken } from '@meridane/core/session/tokenLogin';
import { reportException } from '@meridane/platform/crashReporting';
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { CloseButton } from '../../../components/buttons/CloseButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ModalLayer } from '../../../components/modals/ModalLayer';
import { Overlay } from '../../../components/modals/Overlay';
import { useModalMoves } from '../../../components/modals/useModalMoves';
import { Announcement } from '../../../components/notices/Announcement';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { SSOLoginWebView } from './SSOLoginWebView';

const FADE = 275;

/** Signs on again over the logged-in app, as a merge of two accounts asks for. */
export function SSOLoginModal() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText } = useDesign();
  const address = useAppSelector(getSSOLoginUrl);
  const webAppUrl = useAppSelector(getWebAppUrl);
  const isPhone = !largeScreen(useWindowDimensions());
  const { opacity, translateY, close } = useModalMoves({
    fade: { duration: FADE },
    slide: { duration: 225, from: 100 },
  });
  const [isOpen, setIsOpen] = useState(false);
  const [loading, setLoading] = useState(false);
  const [error, setError] = useState(false);

  // A page that loads while the sheet moves would make it jerk.
  useEffect(() => {
    const timer = setTimeout(() => setIsOpen(true), FADE);
    return () => clearTimeout(timer);
  }, []);

  const leave = () =>
    close(() => {
      dispatch(removeMergeToken());
      dispatch(hidePortal(PORTALS.SSO_LOGIN));
    });
  const fail = (reason: unknown) => {
    reportException(reason);
    setLoading(false);
    setError(true);
  };
  const logIn = (token: string) => {
    setLoading(true);
    dispatch(loginWithToken({ token })).subscribe({ error: fail });
  };

  const isFull = isPhone && !error;
  return (
    <ModalLayer label={t('global-user:ssoLoginModal.headerTitle')} onBack={loading ? undefined : leave}>
      <Overlay
        opacity={opacity}
        onPress={loading ? undefined : leave}
        label={error ? t('global-user:close') : undefined}
      />
      <View style={styles.place}>
        <Animated.View
          style={[
            styles.sheet,
            !error && styles.page,
            isFull && styles.full,
            { opacity, transform: [{ translateY }] },
          ]}
        >
          {error ? (
            <View style={styles.error}>
              <Announcement text={t('global-user:ssoLoginModal.errorMessage')} style={styles.message} />
              <ActionButton
                text={t('global-user:retry')}
                onPress={() => setError(false)}
                bgColor={mainColor}
                textColor={mainColorText}
              />
            </View>
          ) : (
            <>
              <View style={[styles.header, { backgroundColor: mainColor }]}>
                <Text accessibilityRole="header" style={[styles.title, { color: mainColorText }]}>
                  {t('global-user:ssoLoginModal.headerTitle')}
                </Text>
                <CloseButton design={{ mainColor: mainColorText }} onPress={leave} style={styles.close} />
              </View>
              {isOpen && (
                <SSOLoginWebView
                  loading={loading}
                  onSubmit={logIn}
                  oauthLoginUrl={address}
                  webAppUrl={webAppUrl}
                  onError={fail}
                />
              )}
            </>
          )}
        </Animated.View>
      </View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  sheet: {
    width: '90%',
    maxWidth: 420,
    minHeight: 300,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
  page: { height: '80%' },
  full: { width: '100%', maxWidth: '100%', height: '100%', borderRadius: 0 },
  header: { height: 45, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 17 },
  close: { position: 'absolute', right: 14 },
  error: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 24 },
  message: { fontSize: 16, lineHeight: 23, color: TEXT_COLOR, textAlign: 'center' },
});
