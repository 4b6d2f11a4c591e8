import { getDefaultWebContentUrl } from '@meridane/core/lessons/content/webContent';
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
  const [isLoaded, setLoaded] = useState(false);
  const loaded = () => {
    setLoaded(true);
    onWebViewLoad?.();
  };
  return (
    <View style={styles.area}>
      <WebPage
        address={uri || getDefaultWebContentUrl()}
        onLoaded={loaded}
        onNewWindow={openWindow}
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
