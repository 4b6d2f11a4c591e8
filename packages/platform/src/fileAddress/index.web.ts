import { readFile } from '../files/index.web';

const PREFIX = 'file://';

/** Kept for the whole run: each names a file on the disk and holds nothing of it in memory. */
const known = new Map<string, string>();

/**
 * What a view has to load for an address: the page's private files have none of their own and get one when first
 * asked for. Fails when there is no such file.
 */
export function loadableAddress(address: string): string | Promise<string> {
  if (!address.startsWith(PREFIX)) return address;
  return known.get(address) ?? nameFile(address);
}

async function nameFile(address: string): Promise<string> {
  const name = URL.createObjectURL(await readFile(address.slice(PREFIX.length)));
  known.set(address, name);
  return name;
}
