import { WebView } from 'react-native-webview';
import type { WebPageProps } from './types';

export type { WebPageProps };

/** Shows a page of the web inside the app; it keeps what it stores, such as a login. */
export const WebPage = ({ address, onLoaded, style }: WebPageProps) => (
  <WebView
    source={{ uri: address }}
    javaScriptEnabled
    domStorageEnabled
    decelerationRate="normal"
    onLoadEnd={onLoaded}
    style={style}
  />
);
