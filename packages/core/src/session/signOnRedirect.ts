import { getEdition } from '../config/edition';
import type { LoginConfig } from '../config/records';

const ENDINGS = ['?token=', '/?token='];
const PATHS_OF_WEB_APP = ['', '/', '/m', '/m/'];

const withScheme = (address: string): string =>
  /^[a-z][a-z0-9+.-]*:\/\//i.test(address) ? address : `https://${address}`;

const beginsWith = (address: string, start: string, endings: readonly string[]): boolean =>
  start !== '' && endings.some((ending) => address.startsWith(withScheme(start) + ending));

const isWebApp = (webAppUrl: LoginConfig['webAppUrl'], address: string): boolean =>
  typeof webAppUrl === 'string'
    ? beginsWith(address, webAppUrl, ENDINGS)
    : (webAppUrl ?? []).some((entry) => beginsWith(address, entry, ['?token=']));

function isOnOwnDomain({ protocol, hostname, pathname, search }: URL): boolean {
  const { webDomain } = getEdition();
  if (!webDomain || protocol !== 'https:') return false;
  const isOwn = hostname === webDomain || hostname.endsWith(`.${webDomain}`);
  return isOwn && PATHS_OF_WEB_APP.includes(pathname) && search.startsWith('?token=');
}

const read = (address: string): URL | undefined => {
  try {
    return new URL(address);
  } catch {
    return undefined;
  }
};

/**
 * The login token with which a sign-on page sends the user back to the web app; nothing for any other address. The
 * web app's address counts only where the address begins: another site may carry it as a parameter.
 */
export function tokenOfRedirect(address: string, webAppUrl: LoginConfig['webAppUrl']): string | undefined {
  const target = read(address);
  if (!target || !(isWebApp(webAppUrl, address) || isOnOwnDomain(target))) return undefined;
  return target.searchParams.get('token') ?? undefined;
}
