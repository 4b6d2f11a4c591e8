import { useRef } from 'react';
import { WebView } from 'react-native-webview';
import { useLostPage } from '../webPage/lostPage';
import type { PrivateWebPageProps } from './types';

export type { PrivateWebPageProps };

/** An iPhone asks for every frame, and a check against robots runs in some that a script fills. */
const LOADED_HERE = ['http://*', 'https://*', 'about:*', 'blob:*', 'data:*'];

/** Shows a page of the web that leaves nothing behind on the phone. */
export function PrivateWebPage({ address, onNavigate, onLoaded, onError, style }: PrivateWebPageProps) {
  const view = useRef<WebView>(null);
  // Who fetches a code from another app may come back to a lost page.
  const { timesLost, revive } = useLostPage(view);
  return (
    <WebView
      key={timesLost}
      ref={view}
      source={{ uri: address }}
      incognito
      javaScriptEnabled
      domStorageEnabled
      originWhitelist={LOADED_HERE}
      // Android doesn't tell which frame it is about, whatever the type says.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => isTopFrame === false || onNavigate(url)}
      // Android asks for permission neither for the first page nor where a sent form leads.
      onLoadStart={({ nativeEvent: { url } }) => {
        if (!onNavigate(url)) view.current?.stopLoading();
      }}
      onLoadEnd={onLoaded}
      // Its address may hold a token.
      onError={({ nativeEvent: { code, description } }) => onError?.(new Error(`${description} (${code})`))}
      onContentProcessDidTerminate={revive}
      onRenderProcessGone={revive}
      style={style}
    />
  );
}
