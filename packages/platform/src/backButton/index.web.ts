type Handler = () => boolean;

let handlers: readonly Handler[] = [];
let isListening = false;

/** More than one, for presses that follow each other faster than the page answers. */
const GUARDS = 5;

/** How many entries of our own lie between the one in view and the page's first. */
const depth = (): number => Number(history.state?.guard ?? 0);

/** Puts entries of our own on top of the page's history, for the back button to take away. */
function guard(): void {
  for (let level = depth() + 1; level <= GUARDS; level++) history.pushState({ guard: level }, '');
}

function pressed(): void {
  if (handlers.toReversed().some((handler) => handler())) guard();
  // Nobody has dealt with the press: the page is left, as an app is.
  else history.go(-depth() - 1);
}

function listen(): void {
  if (!isListening) addEventListener('popstate', pressed);
  isListening = true;
  guard();
}

/** The browser's back button plays the phone's; see the phone's module. */
export function onBackButton(handler: Handler): () => void {
  listen();
  handlers = [...handlers, handler];
  return () => {
    handlers = handlers.filter((other) => other !== handler);
  };
}
