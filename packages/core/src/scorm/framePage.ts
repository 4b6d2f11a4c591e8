import { getEdition } from '../config/edition';
import type { LessonRecord } from '../lessons/records';
import { SCORM_DRIVER_CALL, SCORM_FRAME_EMPTIED } from './messages';
import { prefilledData, type ScormInput } from './prefilledData';

// The page that frames a package. Its scripts are texts because they run in the web view, not in the app.

/** A text as it can stand in a script element, whatever it holds. */
const literal = (text: string): string =>
  JSON.stringify(text).replace(
    /[<\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

/** The script element with the objects that a package looks for in the windows above it. */
export const generateApiAsJavascript = (input: ScormInput): string => `<script>
(function () {
  var data = Object.assign(Object.create(null), JSON.parse(${literal(JSON.stringify(prefilledData(input)))}));

  window.postToApp = function (message) {
    var text = JSON.stringify(message);
    window.postMessage(text, '*');
    if (window.parent) window.parent.postMessage(text, '*');
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  };

  function yes() { return 'true'; }
  function noError() { return '0'; }
  function getValue(key) {
    return typeof data[key] === 'string' ? data[key] : JSON.stringify(data[key]) || '';
  }
  function setValue(key, value) {
    data[key] = value;
    window.postToApp({ type: '${SCORM_DRIVER_CALL}', method: 'SetValue', action: key, value: value });
    return 'true';
  }
  function terminate() {
    window.postToApp({ type: '${SCORM_DRIVER_CALL}', method: 'Terminate' });
    return 'true';
  }

  window.API = {
    LMSInitialize: yes, LMSGetValue: getValue, LMSSetValue: setValue, LMSCommit: yes, LMSTerminate: terminate,
    LMSFinish: yes, LMSGetLastError: noError, LMSGetErrorString: yes, LMSGetDiagnostic: yes
  };
  window.API_1484_11 = {
    Initialize: yes, GetValue: getValue, SetValue: setValue, Commit: yes, Terminate: terminate,
    LMSFinish: yes, GetLastError: noError, GetErrorString: yes, GetDiagnostic: yes, version: '1.0'
  };
})();
</script>`;

/** Packages made for the mouse get a finger's moves as the mouse's. */
const TOUCH_TRANSLATION = `
  function touchHandler(event) {
    var touch = event.changedTouches[0];
    var type = { touchstart: 'mousedown', touchmove: 'mousemove', touchend: 'mouseup' }[event.type];
    if (type) {
      touch.target.dispatchEvent(new MouseEvent(type, {
        bubbles: true, cancelable: true, view: window, detail: 1,
        screenX: touch.screenX, screenY: touch.screenY, clientX: touch.clientX, clientY: touch.clientY
      }));
    }
    if (event.cancelable) event.preventDefault();
  }
  function fixDragAndDrop() {
    ['touchstart', 'touchmove', 'touchend', 'touchcancel'].forEach(function (type) {
      document.addEventListener(type, touchHandler, { capture: true, passive: false });
    });
  }`;

/** Run in the frame page, it unloads the package; `SCORM_FRAME_EMPTIED` follows what that writes as it goes. */
export const EMPTY_THE_FRAME = 'window.emptyFrame(); true;';

interface PackageAddress {
  readonly baseUrl: string;
  /** The package's start file, perhaps with a query. */
  readonly indexName: string;
}

export function buildFramePage(input: ScormInput, { baseUrl, indexName }: PackageAddress): string {
  const domain = getEdition().__SCORM_BASE_DOMAIN;
  return `<!doctype html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1.0, minimum-scale=1.0, user-scalable=no">
<style>
  html, body, .lms-frame { display: block; width: 100%; height: 100%; margin: 0; padding: 0; border: 0; outline: 0 }
</style>
${generateApiAsJavascript(input)}
</head>
<body>
<iframe class="lms-frame" allow="autoplay; fullscreen"></iframe>
<script>
(function () {
  var frame = document.querySelector('.lms-frame');
  window.browser = frame.contentWindow.browser = 'chrome';
  ${domain ? `document.domain = ${literal(domain)};` : ''}
  ${TOUCH_TRANSLATION}
  var start = setTimeout(function () {
    frame.src = ${literal(`${baseUrl}/${indexName}`)};
    fixDragAndDrop();
  }, 200);
  /* Some packages save their results at this event, which a frame that is taken away doesn't get. No page may ask then. */
  function announceEnd(page) {
    try {
      page.alert = page.confirm = page.prompt = function () {};
      page.dispatchEvent(new Event('beforeunload', { cancelable: true }));
      for (var i = 0; i < page.length; i++) announceEnd(page[i]);
    } catch (error) { /* a page of another site */ }
  }
  window.emptyFrame = function () {
    clearTimeout(start);
    /* Led elsewhere, a package could ask the learner to stay, whom the app has asked already. Taken away, it can't. */
    announceEnd(frame.contentWindow);
    frame.remove();
    window.postToApp({ type: '${SCORM_FRAME_EMPTIED}' });
  };
})();
</script>
</body>
</html>`;
}

/** Where a package lies unpacked on the web, for an edition that has no files of its own. */
export const getScormOnlineBaseUrl = (
  { _ownerId, _id }: Pick<LessonRecord, '_ownerId' | '_id'>,
  chapterIdx: number,
  launchUrl?: string | null,
): string => `${getEdition().__SCORM_BASE_URL ?? ''}/${launchUrl || `${_ownerId}/${_id}/${chapterIdx}`}`;
