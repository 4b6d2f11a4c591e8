import { fetchAuthors } from '@meridane/core/users/authors';
import { useAppSelector } from '../../components/state/hooks';
import { useRequestOnMount } from '../../components/state/useRequest';

/** Fetches the authors anew for a page that opens, and tells whether the answer is still to come. */
export function useAuthorsRequest(): boolean {
  useRequestOnMount(fetchAuthors);
  return useAppSelector(({ authors: { status } }) => !status || status === 'loading');
}
