import { check, type PermissionName, type PermissionStatus, request } from '@meridane/platform/permissions';
import { concatMap, defer, EMPTY, forkJoin, from, map, type Observable, of, switchMap, toArray } from 'rxjs';

export const checkPermission = (name: PermissionName): Observable<PermissionStatus> =>
  defer(() => check(name));

export const requestPermission = (name: PermissionName): Observable<PermissionStatus> =>
  defer(() => request(name));

/** One answer for several permissions: the worst that the user can do something about. */
function aggregate(statuses: readonly PermissionStatus[]): PermissionStatus {
  if (statuses.includes('blocked')) return 'blocked';
  if (statuses.includes('denied')) return 'denied';
  return statuses.every((status) => status === 'granted') ? 'granted' : 'unavailable';
}

/** Without a name there is nothing to answer: the stream ends empty. */
export const checkPermissions = (names: readonly PermissionName[]): Observable<PermissionStatus> =>
  forkJoin(names.map(checkPermission)).pipe(map(aggregate));

/** One system prompt after the other: a phone shows only one at a time. */
export const requestPermissions = (names: readonly PermissionName[]): Observable<PermissionStatus> =>
  names.length > 0 ? from(names).pipe(concatMap(requestPermission), toArray(), map(aggregate)) : EMPTY;

/** Asks the user, unless only the system settings can help. */
export const askPermissions = (names: readonly PermissionName[]): Observable<PermissionStatus> =>
  checkPermissions(names).pipe(
    switchMap((status) => (status === 'blocked' ? of(status) : requestPermissions(names))),
  );
