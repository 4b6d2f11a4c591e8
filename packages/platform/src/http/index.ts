import { frameShown } from '../interactions';
import { type Answer, ask } from './client';
import { contentOf } from './contentOf';
import { parseJson } from './parseJson';

/** A value of a query or a form. What has no value is left out; an empty text is sent; a list repeats its name. */
export type HttpValue = string | number | boolean | readonly string[] | null | undefined;
export type HttpFields = Readonly<Record<string, HttpValue>>;

/** What a request carries; a request has one body or none. */
export type HttpBody =
  | { readonly kind: 'json'; readonly value: unknown }
  | { readonly kind: 'form'; readonly fields: HttpFields }
  /** Only browsers can put a Blob among fields; a phone sends it alone, as a file. */
  | { readonly kind: 'multipart'; readonly fields: Readonly<Record<string, string | Blob>> }
  | { readonly kind: 'file'; readonly file: Blob };

export interface HttpRequest {
  readonly method: string;
  readonly url: string;
  readonly query?: HttpFields;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: HttpBody;
  /** How long all of it may take, in milliseconds; without it, as long as an answer can still be hoped for. */
  readonly timeout?: number;
  /** In the answer's lists a null means something, and not that a record is gone. */
  readonly keepsNulls?: boolean;
  /** The answer is a file: its body comes as a `Uint8Array`. */
  readonly givesBytes?: boolean;
}

export type HttpOutcome =
  | {
      readonly kind: 'answered';
      readonly status: number;
      readonly body: unknown;
      /** The server's clock, in milliseconds, where the header can be read. */
      readonly time?: number;
    }
  | { readonly kind: 'unanswered'; readonly message: string };

function encodeFields(fields: HttpFields): string {
  return Object.entries(fields)
    .flatMap(([name, value]) =>
      [value ?? []].flat().map((each) => `${encodeURIComponent(name)}=${encodeURIComponent(each)}`),
    )
    .join('&');
}

function withQuery(url: string, query: HttpFields = {}): string {
  const text = encodeFields(query);
  return (text && `${url}${url.includes('?') ? '&' : '?'}${text}`) || url;
}

function encodeBody(body: HttpBody): { readonly type?: string; readonly content: BodyInit } {
  switch (body.kind) {
    case 'json':
      return { type: 'application/json', content: JSON.stringify(body.value) };
    case 'form':
      return { type: 'application/x-www-form-urlencoded', content: encodeFields(body.fields) };
    case 'multipart': {
      const form = new FormData();
      for (const [name, value] of Object.entries(body.fields)) form.append(name, value);
      // The client itself adds the type, which names the border between the fields.
      return { content: form };
    }
    case 'file':
      return { type: body.file.type || 'application/octet-stream', content: body.file };
  }
}

const UNREADABLE: HttpOutcome = { kind: 'unanswered', message: 'The answer cannot be read' };

async function readFile(response: Answer): Promise<HttpOutcome> {
  // A public network's login page.
  if (response.headers.get('content-type')?.includes('html')) return UNREADABLE;
  const body = new Uint8Array(await response.arrayBuffer());
  return { kind: 'answered', status: response.status, body };
}

async function readAnswer(response: Answer, keepsNulls?: boolean): Promise<HttpOutcome> {
  const { status, headers } = response;
  const isJson = !!headers.get('content-type')?.includes('json');
  const content = await contentOf(response);
  const { text } = content;
  // Android gives what has come of an answer that was cut short, be it nothing.
  if (text === '' && (status === 204 || !isJson || headers.get('content-length') === '0')) {
    return { kind: 'answered', status, body: null };
  }
  try {
    return { kind: 'answered', status, body: await parseJson(content, keepsNulls) };
  } catch {
    if (!response.ok) return { kind: 'answered', status, body: null };
    // A public network's login page, or an answer cut short: taking it for a success would lose what was sent.
    return isJson || text.trimStart().startsWith('<') ? UNREADABLE : { kind: 'answered', status, body: text };
  }
}

/**
 * Phones wait without end: one that has left its network is never told that no answer can come. In milliseconds, how long
 * a server may take to begin its answer, and how long what was asked for may take to arrive: all lessons at once are
 * large. The answers to what is sent are small.
 */
const LONGEST_SILENCE = 60_000;
const LONGEST_ARRIVAL = 300_000;

/** Files go up as slowly as the network has it. */
const isUpload = (body: HttpBody | undefined): boolean => body?.kind === 'file' || body?.kind === 'multipart';

/** Sends a request once. The outcome tells a refusal from a missing answer; it never rejects. */
export async function sendHttp(request: HttpRequest): Promise<HttpOutcome> {
  const { method, url, query, headers, body, timeout, keepsNulls, givesBytes = false } = request;
  const ending = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let giveUp = (_outcome: HttpOutcome): void => {};
  // Not every client notices the signal while an answer is arriving.
  const givenUp = new Promise<HttpOutcome>((resolve) => {
    giveUp = resolve;
  });
  const allow = (time: number) => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      giveUp({ kind: 'unanswered', message: `No answer within ${time} ms` });
      ending.abort();
    }, time);
  };

  const exchange = async (): Promise<HttpOutcome> => {
    await frameShown();
    const encoded = body && encodeBody(body);
    const question = {
      method,
      headers: { ...(encoded?.type && { 'Content-Type': encoded.type }), ...headers },
      body: encoded?.content,
      // Who asks is told by the headers alone: a cookie could outlive the user of a shared phone.
      credentials: 'omit',
      signal: ending.signal,
    } as const;
    const response = await ask(withQuery(url, query), question, givesBytes);
    if (timeout === undefined) allow(method === 'GET' ? LONGEST_ARRIVAL : LONGEST_SILENCE);
    const outcome = await (givesBytes && response.ok ? readFile(response) : readAnswer(response, keepsNulls));
    const time = Date.parse(response.headers.get('date') ?? '');
    return outcome.kind === 'answered' && time ? { ...outcome, time } : outcome;
  };

  if (timeout !== undefined) allow(timeout);
  else if (!isUpload(body)) allow(LONGEST_SILENCE);
  try {
    return await Promise.race([exchange(), givenUp]);
  } catch {
    return { kind: 'unanswered', message: 'No answer' };
  } finally {
    clearTimeout(timer);
  }
}

/** Hands over data that must leave even while the page closes. Only browsers have such a sender. */
export function sendBeacon(url: string, data: unknown): void {
  if (typeof navigator !== 'undefined' && 'sendBeacon' in navigator) {
    navigator.sendBeacon(url, JSON.stringify(data));
  }
}
