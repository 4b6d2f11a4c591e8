import type { LoginConfig } from '@meridane/core/config/records';
import { isIos } from '@meridane/platform/device';
import { checkServices, configure, signIn } from '@meridane/platform/googleSignIn';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { LoadingSpinner } from '../../../components/progress/LoadingSpinner';

interface GoogleLoginProps {
  readonly loginConfig: LoginConfig;
  /** The phone has said who the user is. */
  readonly onSubmit: (userData: unknown) => void;
}

function settingsOf({ webClientId, iosClientId }: LoginConfig) {
  return isIos()
    ? { scopes: ['email', 'profile'], iosClientId, webClientId, offlineAccess: true }
    : { webClientId, offlineAccess: false };
}

/** Opens the phone's own sign-in at once. When that comes to nothing, the back arrow leads on. */
export function GoogleLogin({ loginConfig, onSubmit }: GoogleLoginProps) {
  const askPhone = useSteadyHandler(async () => {
    configure(settingsOf(loginConfig));
    await checkServices();
    return signIn();
  });
  const submit = useSteadyHandler(onSubmit);

  useEffect(() => {
    let isThere = true;
    const logIn = async () => {
      const userData = await askPhone();
      if (userData && isThere) submit(userData);
    };
    // What went wrong may name the account.
    logIn().catch(() => console.warn('The Google sign-in failed'));
    return () => {
      isThere = false;
    };
  }, [askPhone, submit]);

  return <LoadingSpinner loaderColor="black" containerStyle={styles.step} />;
}

const styles = StyleSheet.create({ step: { flex: 1 } });
