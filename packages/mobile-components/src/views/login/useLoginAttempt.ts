import { abandonLogin } from '@meridane/core/session/abandonLogin';
import { getCurrentState, type Thunk } from '@meridane/core/state/store';
import { useRef, useState } from 'react';
import { concatWith, type Observable, Subject, takeUntil, timer } from 'rxjs';
import { useAppDispatch } from '../../components/state/hooks';
import { type RequestHandlers, useRequest } from '../../components/state/useRequest';
import { enterWith, type LoginRequest } from './enterWith';
import { useLater } from './useLater';

const BEFORE_NEXT_PAGE = 50;

type Handlers = Pick<RequestHandlers<unknown>, 'error' | 'complete'>;

export interface LoginAttempt {
  readonly isRunning: () => boolean;
  readonly ask: (request: Thunk<Observable<unknown>>, handlers: Handlers) => void;
  /** Opens a session. The request is made when the delay is over, of what has been typed by then. */
  readonly enter: (request: () => LoginRequest, handlers: Handlers, delay?: number) => void;
  /** What has not been sent stays unsent, no answer is heard any more, and a session that was opened here ends. */
  readonly abandon: () => void;
}

/** One request at a time: a second session would make the answers to the first one late. */
export function useLoginAttempt(): LoginAttempt {
  const dispatch = useAppDispatch();
  const { send } = useRequest();
  const later = useLater();
  const [earlierToken] = useState(() => getCurrentState().userProfile.token);
  const [abandoned] = useState(() => new Subject<void>());
  const stop = useRef<() => void>(undefined);

  const ask: LoginAttempt['ask'] = (request, { error, complete }) => {
    stop.current = send(request, {
      error: (failure) => {
        stop.current = undefined;
        error?.(failure);
      },
      complete: () => {
        stop.current = undefined;
        complete?.();
      },
    });
  };

  return {
    isRunning: () => !!stop.current,
    ask,
    enter: (request, handlers, delay = 0) => {
      // Unlike other requests this one is cut off: its answer would log in somebody who has gone back.
      const login: LoginRequest = () => dispatch(request()).pipe(takeUntil(abandoned));
      const whole = () => dispatch(enterWith(login)).pipe(concatWith(timer(BEFORE_NEXT_PAGE)));
      stop.current = later(() => ask(whole, handlers), delay);
    },
    abandon: () => {
      stop.current?.();
      stop.current = undefined;
      abandoned.next();
      dispatch(abandonLogin(earlierToken));
    },
  };
}
