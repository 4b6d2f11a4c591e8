import type { Thunk } from '@meridane/core/state/store';
import { type ReactNode, useState } from 'react';
import type { Observable } from 'rxjs';
import { useHasFocus } from '../state/useHasFocus';
import { usePoll } from '../state/usePoll';
import { useRequest } from '../state/useRequest';
import { FailureNotice } from './FailureNotice';

interface UnlessFailedProps {
  /** Where the request for the missing data stands, as its slice tells; nothing when no data is missing. */
  readonly status: string | null | undefined;
  /** Asks for them again. */
  readonly request: () => Thunk<Observable<unknown>>;
  /** What a page shows that has nothing to show. */
  readonly children?: ReactNode;
}

/** A phone doesn't tell when the network is back. */
export const RETRY_INTERVAL = 15_000;

/** Says that data could not be loaded, where the page would claim that there are none, and goes on trying. */
export function UnlessFailed({ status, request, children }: UnlessFailedProps) {
  const hasFocus = useHasFocus();
  const { send } = useRequest();
  const [wasFailed, setWasFailed] = useState(false);
  // The notice stays while it is tried again.
  const isFailed = status === 'loading-error' || (wasFailed && status === 'loading');
  if (isFailed !== wasFailed) setWasFailed(isFailed);
  usePoll(request, { interval: RETRY_INTERVAL, isOn: isFailed && hasFocus, startsLate: true });
  return isFailed ? <FailureNotice onRetry={() => send(request())} /> : children;
}
