import { useCallback, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView, type WebViewProps } from 'react-native-webview';
import { isIos } from '../device';
import { mustOpenOutside, openAddress } from '../links';
import { openerOf } from '../links/schemes';
import { usePageFullScreen } from './fullScreen';
import { useLostPage } from './lostPage';
import type { WebPageHandle, WebPageProps } from './types';

export type { WebPageHandle, WebPageProps };

/** As a number: on Android the library hands the word "normal" on to a native view that takes only numbers. */
const NORMAL_DECELERATION = 0.998;

const ANY_ORIGIN = ['*'];

const OWN_PAGE: WebViewProps = {
  allowFileAccessFromFileURLs: true,
  allowUniversalAccessFromFileURLs: true,
  cacheEnabled: false,
  bounces: false,
};

function sourceOf({ address, html, referrer }: Pick<WebPageProps, 'address' | 'html' | 'referrer'>) {
  if (html !== undefined) return { html, baseUrl: address };
  return referrer ? { uri: address, headers: { Referer: referrer } } : { uri: address };
}

/** Told of each address that a page leads to; an iPhone asks for every frame, also for those that a script fills. */
function mayLoad(address: string): boolean {
  if (!mustOpenOutside(address)) return !!openerOf(address);
  // A phone without an app for it stays on the page.
  openAddress(address).catch(() => undefined);
  return false;
}

/** Shows a page of the web inside the app; it keeps what it stores, such as a login. */
export function WebPage({
  address,
  html,
  ref,
  onLoaded,
  onError,
  renderFailure,
  referrer,
  playsMedia = false,
  injectedScript,
  onMessage,
  mayLeadTo,
  onNewWindow,
  ...props
}: WebPageProps) {
  const view = useRef<WebView>(null);
  const run = useCallback((script: string) => view.current?.injectJavaScript(script), []);
  useImperativeHandle(ref, () => ({ run }), [run]);
  const fullScreen = usePageFullScreen(run);
  const { timesLost, revive } = useLostPage(view);
  const onLost = html === undefined ? revive : () => onError?.();
  return (
    <WebView
      key={timesLost}
      {...props}
      {...(html !== undefined && OWN_PAGE)}
      ref={view}
      source={sourceOf({ address, html, referrer })}
      javaScriptEnabled
      domStorageEnabled
      decelerationRate={NORMAL_DECELERATION}
      allowsFullscreenVideo={playsMedia}
      allowsInlineMediaPlayback={playsMedia}
      mediaPlaybackRequiresUserAction={!playsMedia}
      injectedJavaScript={playsMedia ? `${injectedScript ?? ''}\n${fullScreen.script}` : injectedScript}
      onMessage={
        playsMedia || onMessage
          ? ({ nativeEvent: { data } }) => fullScreen.takes(data) || onMessage?.(data)
          : undefined
      }
      // The library would ask the phone first, and stays silent when it says no.
      originWhitelist={ANY_ORIGIN}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) =>
        mayLoad(url) && (isTopFrame === false || (mayLeadTo?.(url) ?? true))
      }
      onOpenWindow={
        onNewWindow && isIos() ? ({ nativeEvent }) => onNewWindow(nativeEvent.targetUrl) : undefined
      }
      onLoadEnd={onLoaded}
      // Without a handler the library logs the address, which may hold a token.
      onError={() => onError?.()}
      onContentProcessDidTerminate={onLost}
      onRenderProcessGone={onLost}
      // The page beneath is the phone's own, with address and error code.
      renderError={() => <View style={styles.failure}>{renderFailure?.(() => view.current?.reload())}</View>}
    />
  );
}

const styles = StyleSheet.create({ failure: { ...StyleSheet.absoluteFill, backgroundColor: 'white' } });
