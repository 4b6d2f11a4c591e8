import type { Observable } from 'rxjs';

/** Sends a request that nobody waits for. Its end action tells of a failure; without a handler RxJS would throw it. */
export function sendUnattended(request: Observable<unknown>): void {
  request.subscribe({ error: () => {} });
}
