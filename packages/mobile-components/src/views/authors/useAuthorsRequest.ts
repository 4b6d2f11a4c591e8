import { fetchAuthors } from '@meridane/core/users/authors';
import { useState } from 'react';
import { RETRY_INTERVAL } from '../../components/errors/UnlessFailed';
import { useAppSelector } from '../../components/state/hooks';
import { useHasFocus } from '../../components/state/useHasFocus';
import { usePoll } from '../../components/state/usePoll';
import { useRequestOnMount } from '../../components/state/useRequest';

/**
 * Fetches the authors anew for a page that opens, and tells whether the answer is still to come. A list that broke off
 * after some of its pages looks whole, so it is asked for again, unseen.
 */
export function useAuthorsRequest(): boolean {
  useRequestOnMount(fetchAuthors);
  const hasFocus = useHasFocus();
  const status = useAppSelector(({ authors }) => authors.status);
  const isKnown = useAppSelector(({ authors }) => Object.keys(authors.authors).length > 0);
  const [hasFailed, setHasFailed] = useState(false);
  if (status === 'loading-error' && !hasFailed) setHasFailed(true);
  const isTriedAgain = hasFailed && isKnown && status !== 'loading-success';
  usePoll(fetchAuthors, { interval: RETRY_INTERVAL, isOn: isTriedAgain && hasFocus, startsLate: true });
  return !isTriedAgain && (!status || status === 'loading');
}
