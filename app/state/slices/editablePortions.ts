import type { ById } from '@meridane/core/state/status';
import { type Editable, editable } from './editable';

const PORTION = 2000;
/** From here on it takes less time to note where everything is than to look for it. */
const MANY_LOOKUPS = 3000;

/**
 * A collection in portions, of which only those are copied that change: for actions that change a few records among
 * tens of thousands. New records come last.
 */
export function editablePortions<T>(portions: readonly ById<T>[]): Editable<T, readonly ById<T>[]> {
  const drafts = portions.map(editable);
  let newest = drafts.at(-1);
  let room = newest ? PORTION - Object.keys(newest.records()).length : 0;
  let lookups = 0;
  let places: Map<string, Editable<T>> | undefined;

  const findPlaces = () =>
    new Map(drafts.flatMap((draft) => Object.keys(draft.records()).map((key) => [key, draft] as const)));
  // What was just looked at is often set next.
  let lastKey: string | undefined;
  let lastPlace: Editable<T> | undefined;
  const find = (key: string): Editable<T> | undefined => {
    if (key === lastKey) return lastPlace;
    if (++lookups > MANY_LOOKUPS) places ??= findPlaces();
    lastPlace = places ? places.get(key) : drafts.find((draft) => draft.get(key) !== undefined);
    lastKey = key;
    return lastPlace;
  };
  const makeRoom = (key: string): Editable<T> => {
    if (!newest || room <= 0) {
      newest = editable<T>({});
      drafts.push(newest);
      room = PORTION;
    }
    room--;
    places?.set(key, newest);
    lastKey = undefined;
    return newest;
  };

  return {
    get: (key) => find(key)?.get(key),
    set: (key, value) => (find(key) ?? makeRoom(key)).set(key, value),
    remove: (key) => {
      find(key)?.remove(key);
      places?.delete(key);
      lastKey = undefined;
    },
    records: () => {
      const records = drafts.map((draft) => draft.records());
      if (records.length === portions.length && records.every((each, i) => each === portions[i]))
        return portions;
      return records.filter((each, i) => each === portions[i] || Object.keys(each).length > 0);
    },
  };
}
