import type { AppCreationParams } from '@meridane/core/config/records';
import { initialState, type SliceKey } from '@meridane/core/state/rootState';

/** Large, live or fetched anew at each start. */
const NEVER_STORED: readonly SliceKey[] = [
  'lessonsChapters',
  'loadingStatus',
  'portalSystem',
  'offlineFiles',
  'appParams',
  'lessonsCatalog',
  'lessonsExternal',
  'notificationSystem',
];

/** The names of the slices that are written. */
export function storedSlices({ blackLists = [], whitelist = [] }: AppCreationParams['persistence'] = {}) {
  const excluded = new Set<string>([...NEVER_STORED, ...blackLists]);
  const included = (key: string) => whitelist.length === 0 || whitelist.includes(key);
  return Object.keys(initialState).filter((key) => included(key) && !excluded.has(key)) as SliceKey[];
}
