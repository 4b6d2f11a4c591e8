import { isAndroid } from '../device';
import { completeAddress, openerOf, plainHostOf } from './schemes';

/** Such an address would run in our own page. */
const SCRIPT = 'javascript:';

/** See the phone's module; a browser may also refuse to open another page. */
export async function openAddress(address: string): Promise<void> {
  const { href, protocol } = new URL(completeAddress(address), location.href);
  const opened = protocol === SCRIPT ? null : open(href, '_blank');
  if (!opened) throw new Error('The address cannot be opened');
  opened.opener = null;
}

export const canOpenAddress = async (address: string): Promise<boolean> =>
  URL.canParse(address, location.href) && new URL(address, location.href).protocol !== SCRIPT;

/** See the phone's module: the machine that the app comes from plays the phone itself. */
export const mustOpenOutside = (address: string): boolean => {
  const host = isAndroid() && plainHostOf(address);
  return openerOf(address) === 'phone' || (!!host && host !== location.hostname);
};

/** Where the app was opened. */
export const getStartAddress = (): string | null => location.href;
