import { concat, concatMap, defer, type Observable, of } from 'rxjs';
import { entryOf, isObject } from '../common/unknown';
import type { Answer } from '../state/lifecycle';
import type { ListAnswer, Listed } from '../state/status';
import type { RequestFactory } from './endpoint';

/** Pagination: a list that comes in pages. Where an answer names the next one, the list is read on, to its end. */
export const inPages =
  <Body>(first: number, pageAt: (page: number) => RequestFactory<Body>): RequestFactory<Body> =>
  (apiUrl, context) => ({
    ...pageAt(first)(apiUrl, context),
    pageUrl: (page) => pageAt(page)(apiUrl, context).url,
  });

const DATES = ['lastUpdate', 'lastDate', 'creationDate'] as const;

function nameAndDates(record: unknown): readonly Listed[] {
  const _id = entryOf(record, '_id');
  if (typeof _id !== 'string') return [];
  const dates = DATES.map((name) => [name, entryOf(record, name)]);
  return [{ _id, ...Object.fromEntries(dates.filter(([, date]) => typeof date === 'string')) }];
}

const isList = (body: unknown): body is ListAnswer<unknown, unknown> =>
  isObject(body) && Array.isArray(Reflect.get(body, 'results'));

/** A list says from when it is. Anything else stays as it came. */
export const withTime = (body: unknown, asOf: number): unknown => (isList(body) ? { ...body, asOf } : body);

/** No answer, when it is no longer wanted. */
type Page<Body> = Observable<Answer<Body> | undefined>;

/**
 * Reads a list from its first page to its last, one after the other. Each answer is given as slices are told of it: with
 * a `next` only while the reading goes on, and at its end with what the pages before have brought.
 */
export function followPages<Body>(
  first: Page<Body>,
  pageAt: (page: number) => Page<Body> | undefined,
): Page<Body> {
  return defer(() => {
    const known = new Set<unknown>();
    const earlier: Listed[] = [];

    /** A server that names a page again and again would be asked for ever. */
    const bringsNew = ({ results, deleted }: ListAnswer<unknown, unknown>): boolean => {
      const before = known.size;
      for (const record of results) known.add(entryOf(record, '_id'));
      for (const gone of deleted ?? []) known.add(`gone ${entryOf(gone, '_id') ?? gone}`);
      return known.size > before;
    };
    const read = (page: Page<Body>): Page<Body> =>
      page.pipe(
        concatMap((answer): Page<Body> => {
          const body = answer?.body;
          if (!answer || !isList(body) || (!body.next && earlier.length === 0)) return of(answer);
          const next = Number.isInteger(body.next) && bringsNew(body) ? pageAt(Number(body.next)) : undefined;
          if (!next) return of({ ...answer, body: { ...body, next: null, earlier } });
          earlier.push(...body.results.flatMap(nameAndDates));
          return concat(of(answer), read(next));
        }),
      );
    return read(first);
  });
}
