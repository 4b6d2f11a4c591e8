import {
  debounceTime,
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  type Observable,
  retry,
  share,
  startWith,
  switchMap,
} from 'rxjs';

export interface SearchQuery<T> {
  /** The request for a text; nothing when there is none to send. */
  readonly query: (text: string) => Observable<T> | null | undefined;
  /** The pause in typing after which a text counts, in milliseconds. */
  readonly debouncePeriod?: number;
  /** Only longer texts count. */
  readonly minLength?: number;
  /** Comes out when a text is taken, before its answer. */
  readonly meanwhile?: T;
}

const RETRY_DELAY = 2000;

/**
 * A debounced search: only the answer to the latest text is waited for, and asked for again until it succeeds. A request
 * that nobody waits for any more still runs to its end, or its slice would stay "loading" for ever.
 */
export const searchAsYouType = <T>(
  texts: Observable<string>,
  { query, debouncePeriod = 750, minLength = 0, meanwhile }: SearchQuery<T>,
): Observable<T> =>
  texts.pipe(
    filter((text) => text.length > minLength),
    debounceTime(debouncePeriod),
    distinctUntilChanged(),
    switchMap((text) =>
      defer(() => (query(text) ?? EMPTY).pipe(share({ resetOnRefCountZero: false }))).pipe(
        retry({ delay: RETRY_DELAY }),
        startWith(...(meanwhile === undefined ? [] : [meanwhile])),
      ),
    ),
  );
