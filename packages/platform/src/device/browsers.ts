/** The maker's old browsers, which need styles of their own; a phone has no user agent. */
export const isIE = (userAgent = globalThis.navigator?.userAgent ?? ''): boolean =>
  userAgent.indexOf('MSIE ') > 0 || userAgent.indexOf('Trident/') > 0 || userAgent.includes('Edge');
