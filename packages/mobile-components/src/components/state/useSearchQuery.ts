import type { SearchQuery } from '@meridane/core/requests/searchQuery';
import { searchAsYouType } from '@meridane/core/requests/searchQuery';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { useSubject } from '../animation/instanceValues';

export interface SearchQueryOptions<T> extends Omit<SearchQuery<T>, 'meanwhile'> {
  readonly searchText: string;
  /** False while the screen is covered: it then asks for nothing. */
  readonly isOn?: boolean;
}

/** A debounced search. `results` is the latest answer; waiting and retries end with the screen. */
export function useSearchQuery<T>({
  query,
  debouncePeriod,
  minLength,
  searchText,
  isOn = true,
}: SearchQueryOptions<T>) {
  const texts = useSubject<string>();
  const ask = useSteadyHandler(query);
  const [results, setResults] = useState<T>();
  useEffect(() => {
    if (!isOn) return;
    const answers = searchAsYouType(texts, { query: ask, debouncePeriod, minLength }).subscribe(setResults);
    return () => answers.unsubscribe();
  }, [texts, ask, debouncePeriod, minLength, isOn]);
  useEffect(() => {
    if (isOn) texts.next(searchText);
  }, [texts, searchText, isOn]);
  return { results };
}
