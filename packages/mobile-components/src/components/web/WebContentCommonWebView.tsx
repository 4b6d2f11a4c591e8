import { getDefaultWebContentUrl } from '@meridane/core/lessons/content/webContent';
import { withoutLogin } from '@meridane/core/session/loginAddress';
import { getCurrentState } from '@meridane/core/state/store';
import { WebPage, type WebPageProps } from '@meridane/platform/webPage';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTranslation } from '../i18n/useTranslation';
import { useNewWindow } from './useNewWindow';
import { WebPageFailure } from './WebPageFailure';

interface WebContentCommonWebViewProps {
  readonly uri?: string;
  /** Behind the page. */
  readonly color?: string;
  readonly onWebViewLoad?: () => void;
  /** In place of the usual settings. */
  readonly customWebViewProps?: Partial<WebPageProps>;
}

/** A page or a document of the web, with a spinner until it is there. */
export function WebContentCommonWebView({
  uri,
  color,
  onWebViewLoad,
  customWebViewProps,
}: WebContentCommonWebViewProps) {
  const t = useTranslation();
  const openWindow = useNewWindow();
  const asked = uri || getDefaultWebContentUrl();
  /** What is loaded in place of an address that the page led to with the user's token. */
  const [turned, setTurned] = useState<{ readonly asked: string; readonly address: string }>();
  const [isLoaded, setLoaded] = useState(false);
  const loaded = () => {
    setLoaded(true);
    onWebViewLoad?.();
  };
  const withoutToken = (address: string) => withoutLogin(address, getCurrentState().userProfile.token);
  const mayLeadTo = (next: string) => {
    const address = withoutToken(next);
    if (address && address !== next) setTurned({ asked, address });
    return address === next;
  };
  return (
    <View style={styles.area}>
      <WebPage
        address={turned?.asked === asked ? turned.address : asked}
        mayLeadTo={mayLeadTo}
        onLoaded={loaded}
        onNewWindow={(next) => {
          const address = withoutToken(next);
          if (address) openWindow(address);
        }}
        renderFailure={(retry) => <WebPageFailure retry={retry} />}
        style={[styles.area, { backgroundColor: color }]}
        {...customWebViewProps}
      />
      {!isLoaded && (
        <ActivityIndicator
          aria-label={t('global-user:loading')}
          size="large"
          color="#efefef"
          style={styles.spinner}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  // A slow page can be used before its last picture has come.
  spinner: { position: 'absolute', inset: 0, pointerEvents: 'none' },
});
