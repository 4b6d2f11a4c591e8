/** The allowlist of schemes, and who opens them, for addresses that somebody has written into a text or a page. */
const OPENED_BY: Readonly<Record<string, 'app' | 'phone' | 'page'>> = {
  http: 'app',
  https: 'app',
  mailto: 'phone',
  tel: 'phone',
  // Only within the page that names them: elsewhere they would run in the app.
  about: 'page',
  blob: 'page',
  data: 'page',
  javascript: 'page',
};

/** "shop.example:8080" has no scheme, but a port. */
const schemeOf = (address: string): string | undefined =>
  /^([a-z][a-z\d+-]*):/i.exec(address)?.[1].toLowerCase();

export const openerOf = (address: string) => OPENED_BY[schemeOf(address) ?? ''];

/**
 * Authors leave out the scheme: "www.example.com" is a page of the web. Their phones write "Https:", which not everybody
 * who gets the address understands.
 */
export function completeAddress(address: string): string {
  const written = address.trim();
  const scheme = schemeOf(written);
  if (scheme) return scheme + written.slice(scheme.length);
  return written && `https://${written.replace(/^\/\//, '')}`;
}

/** Where a link in a text leads; none where nobody may follow it. */
export function linkTarget(href: string | null | undefined): string | undefined {
  const address = completeAddress(href ?? '');
  return ['app', 'phone'].includes(openerOf(address) ?? '') ? address : undefined;
}

/** The host of an address that is plain HTTP. */
export const plainHostOf = (address: string): string | undefined =>
  /^http:\/\/([^/:?#]+)/i.exec(address)?.[1];
