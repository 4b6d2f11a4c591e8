import { reportMessage } from '@meridane/platform/crashReporting';
import { getEdition } from '../config/edition';

/**
 * Scheme and host. Nothing where a reader of the address could take another part of it for the host, as with
 * "https://firm.example@other.example".
 */
const ORIGIN = /^(https?):\/\/([a-z\d.-]+(?::\d+)?)(?=[/?#]|$)/i;

function originOf(
  address: string | undefined,
): { readonly scheme: string; readonly host: string } | undefined {
  const [, scheme, host] = ORIGIN.exec(address ?? '') ?? [];
  return host ? { scheme: scheme.toLowerCase(), host: host.toLowerCase() } : undefined;
}

const hostIn = (setting: string | undefined): string | undefined =>
  originOf(setting)?.host ?? setting?.trim().toLowerCase();

/** Content is written by many: only the firm's own hosts, and those of its partners, may learn who reads it. */
function mayLogIn(address: string): boolean {
  const target = originOf(address);
  if (!target) return false;
  const { apiUrl, API_ROOT, webSiteUrl, cdnHost, storageHost, partnerHosts = [] } = getEdition();
  // The server itself may stand in the firm's own network, without a certificate.
  const isServer = [apiUrl, API_ROOT].some((setting) => {
    const server = originOf(setting);
    return server?.scheme === target.scheme && server.host === target.host;
  });
  const hosts = [apiUrl, webSiteUrl, cdnHost, storageHost, ...partnerHosts].map(hostIn);
  return isServer || (target.scheme === 'https' && hosts.includes(target.host));
}

const reported = new Set<string>();

function reportOnce(address: string): void {
  const host = /^[^/?#]*\/\/([^/?#\\]*)/.exec(address)?.[1] ?? 'an address without a host';
  if (reported.has(host)) return;
  reported.add(host);
  reportMessage(`Content at ${host} is not told who is logged in: the edition lists no such partner`);
}

/** Tells a page or a file that content names who is logged in, in the query of its address; others stay as they are. */
export function withLogin(
  address: string,
  login: Readonly<Record<string, string | number | null | undefined>>,
): string {
  if (!mayLogIn(address)) {
    reportOnce(address);
    return address;
  }
  const [, page = '', fragment = ''] = /^([^#]*)(.*)$/s.exec(address) ?? [];
  const separator = page.includes('?') ? (/[?&]$/.test(page) ? '' : '&') : '?';
  const fields = Object.entries(login).map(([name, value]) => `${name}=${value ?? ''}`);
  return `${page}${separator}${fields.join('&')}${fragment}`;
}

/**
 * Where a page that was told who is logged in may lead on to, by a redirect or a link: elsewhere the token is taken out of
 * the address. Nothing when it can't be.
 */
export function withoutLogin(address: string, accessToken: string | null | undefined): string | undefined {
  if (!accessToken || !address.includes(accessToken) || mayLogIn(address)) return address;
  const [, page = '', query = '', fragment = ''] = /^([^?#]*)(?:\?([^#]*))?(.*)$/s.exec(address) ?? [];
  const kept = query.split('&').filter((field) => field && !field.includes(accessToken));
  const clean = `${page}${kept.length > 0 ? `?${kept.join('&')}` : ''}${fragment}`;
  return clean.includes(accessToken) ? undefined : clean;
}
