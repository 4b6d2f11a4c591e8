import { concat, defer, finalize, type Observable, Subject, share } from 'rxjs';
import type { Thunk } from '../state/store';

/** Of each store, by lesson: completes when the send that is on its way has ended. */
const onTheirWay = new WeakMap<object, Map<string, Observable<never>>>();

/**
 * The server keeps the record that it got last, so the sends of one lesson's record must not overtake each other. This
 * one begins when no other is on its way, and then goes on to its answer even if nobody listens any more.
 */
export const inTurn =
  <T>(lessonId: string, send: Observable<T>): Thunk<Observable<T>> =>
  (_dispatch, getState) => {
    const sends = onTheirWay.get(getState) ?? new Map<string, Observable<never>>();
    onTheirWay.set(getState, sends);
    const whenFree: Observable<T> = defer(() => {
      const before = sends.get(lessonId);
      if (before) return concat(before, whenFree);
      const ended = new Subject<never>();
      sends.set(lessonId, ended);
      const end = () => {
        sends.delete(lessonId);
        ended.complete();
      };
      return send.pipe(finalize(end), share({ resetOnRefCountZero: false }));
    });
    return whenFree;
  };
