import { concat, defer, finalize, type Observable, Subject, share } from 'rxjs';
import type { Thunk } from '../state/store';

// A mutex for each lesson: the server keeps the run that it got last, so no send may overtake another one.

/** Of each store, by lesson: completes when the send that is on its way has ended. */
const onTheirWay = new WeakMap<object, Map<string, Observable<never>>>();

/** The send begins when no other is on its way, and then goes on to its answer even if nobody listens any more. */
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
