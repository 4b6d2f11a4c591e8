import { getPhone } from '@meridane/platform/device';
import { compareVersions, validate } from 'compare-versions';
import type { NativeAppsInfos } from '../design/records';
import { getEdition } from './edition';

/** The store of this phone has a later version than the running one. A text that is no version says nothing. */
export function hasNewerVersion(infos: NativeAppsInfos | undefined, running: string | undefined): boolean {
  const offered = infos?.[getPhone()]?.version;
  if (!offered || !running || !validate(offered) || !validate(running)) return false;
  return compareVersions(running, offered) < 0;
}

/** The organisation's own page in this phone's store, else the edition's. */
export const getStorePage = (infos: NativeAppsInfos | undefined): string | undefined =>
  infos?.[getPhone()]?.storeUrl || getEdition().storePages?.[getPhone()];
