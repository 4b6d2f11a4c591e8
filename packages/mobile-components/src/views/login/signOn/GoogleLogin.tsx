import type { LoginConfig } from '@meridane/core/config/records';
import { getCurrentOwnerMemberId } from '@meridane/core/context/organisation';
import { doLoginGoogle } from '@meridane/core/session/thunks';
import { getCurrentState } from '@meridane/core/state/store';
import { isIos } from '@meridane/platform/device';
import { checkServices, configure, signIn } from '@meridane/platform/googleSignIn';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CubeGrid } from '../../../components/progress/CubeGrid';
import { useAppDispatch } from '../../../components/state/hooks';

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
export function GoogleLogin(props: GoogleLoginProps) {
  const dispatch = useAppDispatch();
  const latest = useRef(props);
  latest.current = props;

  useEffect(() => {
    let isThere = true;
    const logIn = async () => {
      configure(settingsOf(latest.current.loginConfig));
      await checkServices();
      const userData = await signIn();
      if (!userData || !isThere) return;
      dispatch(doLoginGoogle(userData, getCurrentOwnerMemberId(getCurrentState()))).subscribe({
        complete: () => isThere && latest.current.goToContent(),
        error: ({ status }) => status === undefined && isThere && latest.current.showNetworkError(),
      });
    };
    // What went wrong may name the account.
    logIn().catch(() => console.warn('The Google sign-in failed'));
    return () => {
      isThere = false;
    };
  }, [dispatch]);

  return (
    <View accessibilityRole="progressbar" style={styles.step}>
      <CubeGrid size={50} color="black" />
    </View>
  );
}

const styles = StyleSheet.create({ step: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
