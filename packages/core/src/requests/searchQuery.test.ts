/*
 * Drives `searchAsYouType` on fake time, with texts fed through a subject and one-second timers as
 * requests. The lists in `seen` tell apart what was asked, what ended and what came out as an
 * answer.
 */
import { map, Subject, tap, timer } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { searchAsYouType } from './searchQuery';

beforeEach(() => {
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

/** Each request takes a second; that for "down" fails. */
function search(minLength?: number) {
  const texts = new Subject<string>();
  const seen = { asked: [] as string[], ended: [] as string[], answers: [] as string[] };
  const query = (text: string) => {
    seen.asked.push(text);
    return timer(1000).pipe(
      tap(() => seen.ended.push(text)),
      map(() => {
        if (text === 'down') throw new Error(text);
        return text;
      }),
    );
  };
  const open = searchAsYouType(texts, { query, minLength }).subscribe((answer) => seen.answers.push(answer));
  const type = (text: string, pause: number) => {
    texts.next(text);
    vi.advanceTimersByTime(pause);
  };
  return { seen, type, close: () => open.unsubscribe() };
}

test('only a new text that is long enough is asked for, after a pause', () => {
  const { seen, type } = search(2);
  // "ro" is dropped because the length must exceed 2; 700 ms is less than the default pause of
  // 750, so "ros" and "rosa" never count, and the second "rose" equals the last text let through.
  type('ro', 800);
  type('ros', 700);
  type('rose', 800);
  type('rosa', 700);
  type('rose', 800);
  type('', 800);
  expect(seen.asked).toEqual(['rose']);
});

test('a newer text ends the waiting, not the request', () => {
  const { seen, type } = search();
  type('a', 750);
  // "b" takes over at 1500 ms; the request for "a", begun at 750, still ends at 1750, unheard.
  type('b', 5000);
  expect(seen).toEqual({ asked: ['a', 'b'], ended: ['a', 'b'], answers: ['b'] });
});

test('a failed request is repeated two seconds later, until the screen closes', () => {
  const { seen, type, close } = search();
  // Asked at 750, failed at 1750, due again at 3750: this stops one millisecond before.
  type('down', 750 + 1000 + 1999);
  expect(seen.asked).toHaveLength(1);
  vi.advanceTimersByTime(1);
  close();
  vi.advanceTimersByTime(60_000);
  expect(seen).toEqual({ asked: ['down', 'down'], ended: ['down', 'down'], answers: [] });
});
