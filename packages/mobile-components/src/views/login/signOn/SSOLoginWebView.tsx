import type { LoginConfig } from '@meridane/core/config/records';
import { tokenOfRedirect } from '@meridane/core/session/signOnRedirect';
import { PrivateWebPage } from '@meridane/platform/webView';
import { useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PageLoader } from './PageLoader';

interface SSOLoginWebViewProps {
  /** The token is being used: the page has done its work. */
  readonly loading: boolean;
  readonly onSubmit: (token: string) => void;
  /** The page to open, of whatever kind the sign-on is. */
  readonly oauthLoginUrl?: string | null;
  readonly webAppUrl: LoginConfig['webAppUrl'];
  readonly onError?: (error: Error) => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** The organisation's own sign-on page. It ends by going to the web app with a login token, which is caught here. */
export function SSOLoginWebView({ loading, ...page }: SSOLoginWebViewProps) {
  return <View style={[styles.box, page.style]}>{loading ? <PageLoader /> : <SignOnPage {...page} />}</View>;
}

function SignOnPage({ onSubmit, oauthLoginUrl, webAppUrl, onError }: Omit<SSOLoginWebViewProps, 'loading'>) {
  const [isLoaded, setIsLoaded] = useState(false);
  const isCaught = useRef(false);

  /** A token is good for one login, and the web app at that address would use it up: its page never loads. */
  const mayLoad = (address: string): boolean => {
    const token = tokenOfRedirect(address, webAppUrl);
    if (token === undefined) return true;
    if (!isCaught.current) onSubmit(token);
    isCaught.current = true;
    return false;
  };

  return (
    <>
      {!!oauthLoginUrl && (
        <PrivateWebPage
          address={oauthLoginUrl}
          onNavigate={mayLoad}
          onLoaded={() => setIsLoaded(true)}
          onError={onError}
          style={styles.box}
        />
      )}
      {!isLoaded && <PageLoader />}
    </>
  );
}

const styles = StyleSheet.create({ box: { flex: 1 } });
