/** Wraps the page's `postMessage` in a function that still reads as the built-in one, which web views look for. */
export const injectedCode = `(function () {
  var original = window.postMessage;
  var wrapper = function () { return original.apply(window, arguments); };
  wrapper.toString = function () {
    return String(Object.hasOwnProperty).replace('hasOwnProperty', 'postMessage');
  };
  window.postMessage = wrapper;
})();
true;`;

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Nothing for a text that is no message of the player. */
export function messageOf(text: string): { readonly name: string; readonly data: unknown } | undefined {
  const message = parsed(text);
  if (typeof message !== 'object' || !message || !('name' in message)) return undefined;
  return { name: String(message.name), data: 'data' in message ? message.data : undefined };
}
