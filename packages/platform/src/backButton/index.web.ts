type Handler = () => boolean;

let handlers: readonly Handler[] = [];

/** Puts an entry of our own on top of the page's history, for the back button to take away. */
const guard = (): void => history.pushState({ guard: true }, '');

function pressed(): void {
  const isHandled = handlers.toReversed().some((handler) => handler());
  if (isHandled) guard();
  // Nobody has dealt with the press: the page is left, as an app is.
  else history.back();
}

/** The browser's back button plays the phone's; see the phone's module. */
export function onBackButton(handler: Handler): () => void {
  if (handlers.length === 0) {
    if (!history.state?.guard) guard();
    addEventListener('popstate', pressed);
  }
  handlers = [...handlers, handler];
  return () => {
    handlers = handlers.filter((other) => other !== handler);
    if (handlers.length === 0) removeEventListener('popstate', pressed);
  };
}
