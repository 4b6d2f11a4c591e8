import type { ReactElement, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface WebPageHandle {
  /** Runs a script in the page; in a browser only in pages of the app's own origin. */
  readonly run: (script: string) => void;
}

export interface WebPageProps {
  readonly address: string;
  /**
   * The text of a page that is shown as if it came from `address`, to frame what the device serves there: nothing is
   * cached, and its edges don't bounce. In a browser it has the app's own origin, but can't lead the app's page away.
   */
  readonly html?: string;
  readonly ref?: Ref<WebPageHandle>;
  /** The page could not be loaded, or the phone has ended one of our own text. A browser doesn't tell. */
  readonly onError?: () => void;
  /** Covers a page that could not be loaded; `retry` loads it again. */
  readonly renderFailure?: (retry: () => void) => ReactElement;
  /** The first page is there. */
  readonly onLoaded?: () => void;
  /** Which browser the page is told that it runs in. A browser always tells the truth. */
  readonly userAgent?: string;
  /** The address that the page is told to be called from. A browser names the app's own. */
  readonly referrer?: string;
  /** Its films may start by themselves, play within the page, and take the whole screen. */
  readonly playsMedia?: boolean;
  readonly scrollEnabled?: boolean;
  readonly scalesPageToFit?: boolean;
  /** Runs in each page once it has loaded; in a browser only in pages of the app's own origin. */
  readonly injectedScript?: string;
  /** A text that the page has posted: on a phone with `ReactNativeWebView.postMessage`, in a browser to its parent. */
  readonly onMessage?: (text: string) => void;
  /** Asked of each address that the page itself leads to, also by a redirect. A browser doesn't ask. */
  readonly mayLeadTo?: (address: string) => boolean;
  /**
   * Opens an address for which the page has asked a new window. An iPhone would show it in place of the page; Android and
   * browsers open such windows by themselves.
   */
  readonly onNewWindow?: (address: string) => void;
  readonly style?: StyleProp<ViewStyle>;
}
