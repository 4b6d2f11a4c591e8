/*
 * Checks how `sendHttp` turns a phone's network events into an outcome, with React Native's
 * `Networking` replaced by a fake that records what it is asked. Each test sends one request,
 * plays its events through `begin` and `arrive`, and awaits the outcome. The tests share the
 * `phone` record, so it is emptied before each: request ids are counted from it, and the helpers
 * rely on the first being 1.
 */
import { beforeEach, expect, it, vi } from 'vitest';

type Listener = (details: readonly unknown[]) => void;
const phone = vi.hoisted(() => ({
  listeners: new Map<Listener, string>(),
  sent: [] as unknown[][],
  givenUp: [] as number[],
}));

vi.mock('react-native', () => ({
  Networking: {
    addListener: (event: string, listener: Listener) => {
      phone.listeners.set(listener, event);
      return { remove: () => phone.listeners.delete(listener) };
    },
    sendRequest: (...sent: unknown[]) => {
      phone.sent.push(sent);
      // The ninth argument is `onStart`. It gets the number of requests sent so far as the id,
      // before `sendRequest` returns.
      const onStart = sent[8];
      if (typeof onStart === 'function') onStart(phone.sent.length);
    },
    abortRequest: (id: number) => phone.givenUp.push(id),
  },
}));
// By their whole names: tests otherwise get the browser's modules.
vi.mock('./client', () => vi.importActual('./client.ts'));
vi.mock('./contentOf', () => vi.importActual('./contentOf.ts'));
const { sendHttp } = await import('./index');

function tell(event: string, ...details: unknown[]): void {
  for (const [listener, name] of [...phone.listeners]) if (name === event) listener(details);
}

beforeEach(() => {
  phone.listeners.clear();
  phone.sent.length = 0;
  phone.givenUp.length = 0;
});

/** An answer begins; another request's arrives beside it. */
async function begin(status: number, type: string): Promise<void> {
  // Events told before the request is sent would find no listener and be lost.
  await vi.waitFor(() => expect(phone.sent).toHaveLength(1), 10_000);
  tell('didReceiveNetworkResponse', 7, 500, {}, '');
  tell('didReceiveNetworkResponse', 1, status, { 'Content-Type': type }, '');
}

function arrive(text: string): void {
  // Three pieces of 8000 reach the 24,000 characters at which a waiting `nextPart` is woken. A cut
  // may split an emoji in two; joining the pieces mends it.
  for (let at = 0; at < text.length; at += 8000) {
    tell('didReceiveNetworkIncrementalData', 1, text.slice(at, at + 8000), -1, -1);
    // Let through, this would break the JSON.
    tell('didReceiveNetworkIncrementalData', 7, 'of the other', -1, -1);
  }
}

const JSON_TYPE = 'application/json; charset=utf-8';
/**
 * As JSON this is about 200,000 characters, over six portions of 32,000, so it is parsed in steps.
 */
const lessons = {
  results: Array.from({ length: 5000 }, (_, i) => ({ _id: `${i}`, title: `Été "${i}" 🙂` })),
};
const text = JSON.stringify(lessons);

it.each<[string, number, string, string, string | null, object]>([
  ['all records', 200, JSON_TYPE, text, null, { kind: 'answered', status: 200, body: lessons }],
  ['records that break off', 200, JSON_TYPE, text.slice(0, -900), 'reset', { kind: 'unanswered' }],
  ['records that are cut short', 200, JSON_TYPE, text.slice(0, -900), null, { kind: 'unanswered' }],
  ['a refusal', 403, JSON_TYPE, '{"code":5}', null, { kind: 'answered', status: 403, body: { code: 5 } }],
  ['the page of a failure', 502, 'text/html', '<html>', null, { kind: 'answered', status: 502, body: null }],
  ['the login page of a network', 200, 'text/html', '<html>', null, { kind: 'unanswered' }],
  ['a text', 200, 'text/plain', 'done', null, { kind: 'answered', status: 200, body: 'done' }],
  ['nothing', 204, '', '', null, { kind: 'answered', status: 204, body: null }],
])('a phone is answered with %s', async (_name, status, type, content, error, outcome) => {
  const sent = sendHttp({ method: 'GET', url: 'https://a.example' });
  await begin(status, type);
  arrive(content);
  // With an error the request itself fails; with null, records that are cut short fail only in the
  // parser.
  tell('didCompleteNetworkResponse', 1, error, false);
  expect(await sent).toMatchObject(outcome);
  expect(phone.listeners.size).toBe(0);
});

it('reads records while they arrive, also when they come slower than they are read', async () => {
  const sent = sendHttp({ method: 'GET', url: 'https://a.example' });
  await begin(200, JSON_TYPE);
  for (let at = 0; at < text.length; at += 50_000) {
    arrive(text.slice(at, at + 50_000));
    await new Promise((resolve) => setTimeout(resolve));
  }
  // The outer object has closed by now, so the parser fails on the text left behind it, without
  // waiting for a completion event.
  arrive(' no JSON '.repeat(10_000));
  // The answer has not ended.
  expect(await sent).toMatchObject({ kind: 'unanswered' });
});

it('gives a request up that is never told of its end', async () => {
  const sent = sendHttp({ method: 'GET', url: 'https://a.example', timeout: 50 });
  await begin(200, JSON_TYPE);
  // Unfinished JSON keeps the parser waiting for more, so only the timeout can end this request.
  arrive(text.slice(0, 100_000));
  expect(await sent).toMatchObject({ kind: 'unanswered', message: 'No answer within 50 ms' });
  expect(phone.givenUp).toEqual([1]);
  expect(phone.listeners.size).toBe(0);
});
