import { afterEach, expect, it, vi } from 'vitest';
import { type HttpRequest, sendHttp } from './index';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const never = new Promise<never>(() => {});
const stuck = { status: 200, ok: true, headers: new Headers(), text: () => never, blob: () => never };

it.each<[string, Promise<unknown>, Partial<HttpRequest>, number]>([
  ['a server that says nothing', never, {}, 60_000],
  ['an answer that stops on its way', Promise.resolve(stuck), {}, 300_000],
  ['a confirmation that stops on its way', Promise.resolve(stuck), { method: 'POST' }, 60_000],
  ['an answer that stops in spite of a limit', Promise.resolve(stuck), { timeout: 20_000 }, 20_000],
])('does not wait for ever for %s', async (_name, answer, request, limit) => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', () => answer);
  const done = vi.fn();
  sendHttp({ method: 'GET', url: '', ...request }).then(done);
  await vi.advanceTimersByTimeAsync(limit - 1);
  expect(done).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(done).toHaveBeenCalledWith({ kind: 'unanswered', message: `No answer within ${limit} ms` });
  expect(vi.getTimerCount()).toBe(0);
});

it.each<[string, 'visible' | 'hidden', boolean]>([
  ['leaves after the frame that it would hold up', 'visible', true],
  ['leaves at once from the background, where no frame comes', 'hidden', false],
])('%s', async (_name, visibilityState, waits) => {
  vi.useFakeTimers();
  vi.stubGlobal('document', { visibilityState });
  let draw = () => {};
  vi.stubGlobal('requestAnimationFrame', (task: () => void) => {
    draw = task;
  });
  const fetch = vi.fn(() => never);
  vi.stubGlobal('fetch', fetch);
  sendHttp({ method: 'GET', url: '' });
  await vi.advanceTimersByTimeAsync(16);
  expect(fetch).toHaveBeenCalledTimes(waits ? 0 : 1);
  draw();
  expect(fetch).toHaveBeenCalledTimes(waits ? 0 : 1);
  await vi.advanceTimersByTimeAsync(0);
  expect(fetch).toHaveBeenCalledTimes(1);
});

const json = { 'content-type': 'application/json' };

it.each<[string, string, Record<string, string>, object]>([
  ['no content', '', { 'content-type': '' }, { kind: 'answered', body: null }],
  ['an empty content', '', { ...json, 'content-length': '0' }, { kind: 'answered', body: null }],
  ['a content that was cut off at its start', '', json, { kind: 'unanswered' }],
  ['a content that was cut off', '{"results":[', json, { kind: 'unanswered' }],
])('tells an answer with %s', async (_name, text, headers, outcome) => {
  vi.stubGlobal('fetch', async () => new Response(text, { headers }));
  expect(await sendHttp({ method: 'GET', url: '' })).toMatchObject(outcome);
});

it('puts a large answer together from its portions', async () => {
  const body = { results: ['é€😀'.repeat(300_000)] };
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify(body), { headers: json }));
  const outcome = await sendHttp({ method: 'GET', url: '' });
  expect(outcome).toEqual({ kind: 'answered', status: 200, body });
});

it.each<[string, string, object]>([
  ['a file', 'application/pdf', { kind: 'answered', body: new Uint8Array([0xff, 0, 0xfe]) }],
  ['a login page in its place', 'text/html', { kind: 'unanswered' }],
])('tells %s', async (_name, type, outcome) => {
  const answer = new Response(new Uint8Array([0xff, 0, 0xfe]), { headers: { 'content-type': type } });
  vi.stubGlobal('fetch', async () => answer);
  expect(await sendHttp({ method: 'GET', url: '', givesBytes: true })).toMatchObject(outcome);
});
