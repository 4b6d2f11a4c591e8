import { bench, vi } from 'vitest';
import { parseJson } from './parseJson';

const list = <T>(length: number, make: (i: number) => T) => Array.from({ length }, (_, i) => make(i));
const question = (i: number) => ({
  _id: `question ${i}`,
  choices: list(4, (value) => ({ value, name: `Answer number ${value}`, good: value === 1 })),
});
const chapter = (i: number) => ({
  _id: `chapter ${i}`,
  content: 'Some words. '.repeat(60),
  questions: list(3, question),
});
const text = JSON.stringify({
  results: list(2000, (i) => ({ _id: `lesson ${i}`, chapters: list(10, chapter) })),
});

const parseForEver = (): Promise<unknown> => parseJson({ text }).then(parseForEver);

let goOn: () => void = parseForEver;

/** Lets the parser work until it makes room for others. */
const oneTurn = () =>
  new Promise<void>((rests) => {
    vi.stubGlobal('setTimeout', (next: () => void) => {
      goOn = next;
      rests();
    });
    goOn();
  }).finally(() => vi.unstubAllGlobals());

bench('a turn of parsing 2000 lessons', oneTurn, { time: 3000 });
