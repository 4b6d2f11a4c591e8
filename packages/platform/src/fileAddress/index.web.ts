import { readFile } from '../files/index.web';
import { objectUrls } from '../files/objectUrls';

const PREFIX = 'file://';

/**
 * What a view has to load for an address: the page's private files have none of their own and get one when first
 * asked for. Fails when there is no such file.
 */
export function loadableAddress(address: string): string | Promise<string> {
  if (!address.startsWith(PREFIX)) return address;
  const path = address.slice(PREFIX.length);
  return objectUrls.get(path) ?? nameFile(path);
}

async function nameFile(path: string): Promise<string> {
  const name = URL.createObjectURL(await readFile(path));
  objectUrls.set(path, name);
  return name;
}
