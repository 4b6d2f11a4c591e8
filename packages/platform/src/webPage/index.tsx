import { WebView } from 'react-native-webview';
import type { WebPageProps } from './types';

export type { WebPageProps };

/** Shows a page of the web inside the app; it keeps what it stores, such as a login. */
export const WebPage = ({
  address,
  onLoaded,
  referrer,
  playsMedia = false,
  injectedScript,
  onMessage,
  ...props
}: WebPageProps) => (
  <WebView
    {...props}
    source={referrer ? { uri: address, headers: { Referer: referrer } } : { uri: address }}
    javaScriptEnabled
    domStorageEnabled
    decelerationRate="normal"
    allowsFullscreenVideo={playsMedia}
    allowsInlineMediaPlayback={playsMedia}
    mediaPlaybackRequiresUserAction={!playsMedia}
    injectedJavaScript={injectedScript}
    onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data))}
    onLoadEnd={onLoaded}
  />
);
