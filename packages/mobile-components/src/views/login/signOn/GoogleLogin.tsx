import type { LoginConfig } from '@meridane/core/config/records';
import { getCurrentOwnerMemberId } from '@meridane/core/context/organisation';
import { doLoginGoogle } from '@meridane/core/session/thunks';
import { getCurrentState } from '@meridane/core/state/store';
import { isIos } from '@meridane/platform/device';
import { checkServices, configure, signIn } from '@meridane/platform/googleSignIn';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CubeGrid } from '../../../components/progress/CubeGrid';
import { useRequest } from '../../../components/state/useRequest';
import { useSteadyHandler } from '../../../components/state/useSteadyHandler';

interface GoogleLoginProps {
  readonly loginConfig: LoginConfig;
  /** The user is in. */
  readonly goToContent: () => void;
  readonly showNetworkError: () => void;
}

function settingsOf({ webClientId, iosClientId }: LoginConfig) {
  return isIos()
    ? { scopes: ['email', 'profile'], iosClientId, webClientId, offlineAccess: true }
    : { webClientId, offlineAccess: false };
}

/** Opens the phone's own sign-in at once. When that comes to nothing, the back arrow leads on. */
export function GoogleLogin({ loginConfig, goToContent, showNetworkError }: GoogleLoginProps) {
  const { send } = useRequest();
  const askPhone = useSteadyHandler(async () => {
    configure(settingsOf(loginConfig));
    await checkServices();
    return signIn();
  });
  const onEntered = useSteadyHandler(goToContent);
  const onUnanswered = useSteadyHandler(showNetworkError);

  useEffect(() => {
    let isThere = true;
    const logIn = async () => {
      const userData = await askPhone();
      if (!userData || !isThere) return;
      send(doLoginGoogle(userData, getCurrentOwnerMemberId(getCurrentState())), {
        complete: onEntered,
        error: ({ status }) => status === undefined && onUnanswered(),
      });
    };
    // What went wrong may name the account.
    logIn().catch(() => console.warn('The Google sign-in failed'));
    return () => {
      isThere = false;
    };
  }, [askPhone, send, onEntered, onUnanswered]);

  return (
    <View accessibilityRole="progressbar" style={styles.step}>
      <CubeGrid size={50} color="black" />
    </View>
  );
}

const styles = StyleSheet.create({ step: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
