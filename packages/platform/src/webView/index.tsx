import { useRef } from 'react';
import { WebView } from 'react-native-webview';
import type { PrivateWebPageProps } from './types';

export type { PrivateWebPageProps };

/** Shows a page of the web that leaves nothing behind on the phone. */
export function PrivateWebPage({ address, onNavigate, onLoaded, onError, style }: PrivateWebPageProps) {
  const view = useRef<WebView>(null);
  return (
    <WebView
      ref={view}
      source={{ uri: address }}
      incognito
      javaScriptEnabled
      domStorageEnabled
      // Android doesn't tell which frame it is about, whatever the type says.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => isTopFrame === false || onNavigate(url)}
      // Android asks for permission neither for the first page nor where a sent form leads.
      onLoadStart={({ nativeEvent: { url } }) => {
        if (!onNavigate(url)) view.current?.stopLoading();
      }}
      onLoadEnd={onLoaded}
      // Its address may hold a token.
      onError={({ nativeEvent: { code, description } }) => onError?.(new Error(`${description} (${code})`))}
      style={style}
    />
  );
}
