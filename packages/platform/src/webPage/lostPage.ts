import { type RefObject, useState } from 'react';
import type { WebView } from 'react-native-webview';
import { isIos } from '../device';

/**
 * The phone takes back a page's memory, as a rule in the background, and leaves a blank view: `revive` loads the page again.
 * Android's view is of no more use then. With `timesLost` as its key, another one takes its place.
 */
export function useLostPage(view: RefObject<WebView | null>) {
  const [timesLost, setTimesLost] = useState(0);
  const revive = () => {
    if (isIos()) view.current?.reload();
    else setTimesLost((count) => count + 1);
  };
  return { timesLost, revive };
}
