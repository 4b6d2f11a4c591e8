/** The host of an address that is plain HTTP. */
export const plainHostOf = (address: string): string | undefined =>
  /^http:\/\/([^/:?#]+)/i.exec(address)?.[1];
