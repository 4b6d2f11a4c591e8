import type { Thunk } from '@meridane/core/state/store';
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { Observable } from 'rxjs';
import { useDesign } from '../design/useDesign';
import { LoadingSpinner } from '../progress/LoadingSpinner';
import { useHasFocus } from '../state/useHasFocus';
import { usePoll } from '../state/usePoll';
import { useRequest } from '../state/useRequest';
import { FailureNotice } from './FailureNotice';

interface UnlessFailedProps {
  /** Where the request for the missing data stands, as its slice tells; nothing when no data are missing. */
  readonly status: string | null | undefined;
  /** Asks for them again. */
  readonly request: () => Thunk<Observable<unknown>>;
  /** What a page shows that has nothing to show. */
  readonly children?: ReactNode;
}

/** A phone doesn't tell when the network is back. */
export const RETRY_INTERVAL = 15_000;

/** The status without the moments of another try: what is known, or was said, stays while it is asked for again. */
export function useLastStatus<S extends string | null | undefined>(status: S): S {
  const [last, setLast] = useState(status);
  const current = status === 'loading' && last ? last : status;
  if (current !== last) setLast(current);
  return current;
}

/**
 * Says that data are on their way or could not be loaded, where the page would claim that there are none, and goes on
 * trying.
 */
export function UnlessFailed({ status, request, children }: UnlessFailedProps) {
  const hasFocus = useHasFocus();
  const { mainColor } = useDesign();
  const { send } = useRequest();
  const current = useLastStatus(status);
  const isFailed = current === 'loading-error';
  usePoll(request, { interval: RETRY_INTERVAL, isOn: isFailed && hasFocus, startsLate: true });
  if (isFailed) return <FailureNotice onRetry={() => send(request())} />;
  return current === 'loading' ? (
    <LoadingSpinner loaderColor={mainColor} containerStyle={styles.waiting} />
  ) : (
    children
  );
}

const styles = StyleSheet.create({ waiting: { flexGrow: 1, padding: 48 } });
