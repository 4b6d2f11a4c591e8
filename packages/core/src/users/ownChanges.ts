import { filterValues, mapValues } from '../common/collection';
import { saysTheSame } from '../common/merge';
import { isObject } from '../common/unknown';
import type { OwnProfile } from './profile';

const isRecord = (value: unknown): value is object => isObject(value) && !Array.isArray(value);

/** The entries of a record that another one has not, or with another value. */
const entriesOtherThan = (record: object, than: object): object =>
  filterValues<unknown>({ ...record }, (value, name) => !saysTheSame(value, Reflect.get(than, name)));

/** What a profile says otherwise than another one. Of settings and fields only those that differ. */
export function changesIn(profile: OwnProfile, since: OwnProfile): OwnProfile {
  const changed = mapValues<unknown, unknown>({ ...entriesOtherThan(profile, since) }, (value, name) => {
    const before = Reflect.get(since, name);
    return isRecord(value) && isRecord(before) ? entriesOtherThan(value, before) : value;
  });
  // A record that only lacks something changes nothing.
  return filterValues(changed, (value) => !isRecord(value) || Object.keys(value).length > 0);
}

/** A profile with changes over it. What else the settings and fields hold stays. */
export const withChanges = <T extends OwnProfile>(profile: T, changes: OwnProfile): T => ({
  ...profile,
  ...mapValues<unknown, unknown>({ ...changes }, (value, name) => {
    const before = Reflect.get(profile, name);
    return isRecord(value) && isRecord(before) ? { ...before, ...value } : value;
  }),
});
