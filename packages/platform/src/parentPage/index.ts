/** Tells the page that embeds the app; a phone has none. */
export function postToParentPage(_message: object): void {}

/** Closes the app's page and the one that embeds it. */
export function closePages(): void {}
