import type { Thunk } from '@meridane/core/state/store';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { Observable } from 'rxjs';
import { useDesign } from '../../../components/design/useDesign';
import { FailureNotice } from '../../../components/errors/FailureNotice';
import { RETRY_INTERVAL } from '../../../components/errors/UnlessFailed';
import { LoadingSpinner } from '../../../components/progress/LoadingSpinner';
import { useHasFocus } from '../../../components/state/useHasFocus';
import { usePoll } from '../../../components/state/usePoll';
import { useRequest } from '../../../components/state/useRequest';

type Outcome<T> = { readonly kind: 'waiting' | 'failed' } | { readonly kind: 'answered'; readonly answer: T };

interface AwaitedProps<T> {
  /** Sent when this mounts, and at each new try. */
  readonly request: () => Thunk<Observable<T>>;
  readonly children: (answer: T) => ReactNode;
}

/** Shows nothing but the answer to its own request: what the store holds may be old, or about somebody else. */
export function Awaited<T>({ request, children }: AwaitedProps<T>) {
  const { mainColor } = useDesign();
  const { send } = useRequest();
  const [outcome, setOutcome] = useState<Outcome<T>>({ kind: 'waiting' });
  const ask = useSteadyHandler(() => {
    const giveUp = () => setOutcome((known) => (known.kind === 'waiting' ? { kind: 'failed' } : known));
    setOutcome({ kind: 'waiting' });
    send(request(), {
      next: (answer) => setOutcome({ kind: 'answered', answer }),
      error: giveUp,
      complete: giveUp,
    });
  });
  useEffect(() => ask(), [ask]);
  const hasFocus = useHasFocus();
  usePoll(request, {
    interval: RETRY_INTERVAL,
    isOn: outcome.kind === 'failed' && hasFocus,
    startsLate: true,
    onAnswer: (answer) => setOutcome({ kind: 'answered', answer }),
  });

  if (outcome.kind === 'answered') return children(outcome.answer);
  if (outcome.kind === 'failed') return <FailureNotice onRetry={ask} />;
  return (
    <LoadingSpinner loaderSize={80} loaderColor={mainColor || '#33e7f9'} containerStyle={styles.waiting} />
  );
}

const styles = StyleSheet.create({ waiting: { flex: 1 } });
