/** Tells the page that embeds the app, wherever it comes from. */
export function postToParentPage(message: object): void {
  globalThis.parent?.postMessage(message, '*');
}

/** Closes the app's page and the one that embeds it, as far as the browser lets it. */
export function closePages(): void {
  const attempts = [
    () => globalThis.close(),
    () => globalThis.parent.close(),
    () => globalThis.parent.window.close(),
  ];
  for (const attempt of attempts) {
    try {
      attempt();
    } catch {
      // Another site's page may refuse; the next one may not.
    }
  }
}
