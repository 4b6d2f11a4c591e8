import { useEffect, useRef } from 'react';
import { onBackButton } from '../backButton';
import { isAndroid } from '../device';

const [ENTERED, LEFT] = ['{"isFullScreen":true}', '{"isFullScreen":false}'];

const WATCH = `(function () {
  var tell = function () {
    window.ReactNativeWebView.postMessage(document.fullscreenElement ? '${ENTERED}' : '${LEFT}');
  };
  document.addEventListener('fullscreenchange', tell);
  document.addEventListener('webkitfullscreenchange', tell);
})();
true;`;

/**
 * On Android a film in a page takes the whole screen above the app, but leaves the back button to the app: the press is
 * handed to the page. `run` runs a script there.
 */
export function usePageFullScreen(run: (script: string) => void) {
  const stopListening = useRef<() => void>(undefined);
  const leave = () => {
    stopListening.current?.();
    stopListening.current = undefined;
  };
  const enter = () => {
    leave();
    stopListening.current = onBackButton(() => {
      run('document.exitFullscreen(); true;');
      // A page that leads elsewhere meanwhile doesn't tell that it has left the full screen.
      leave();
      return true;
    });
  };
  useEffect(() => () => stopListening.current?.(), []);
  return {
    script: isAndroid() ? WATCH : '',
    /** Whether a message was meant for this. */
    takes: (message: string): boolean => {
      if (message === ENTERED) enter();
      if (message === LEFT) leave();
      return message === ENTERED || message === LEFT;
    },
  };
}
