import { Networking } from 'react-native';
import type { Answer, Question } from './client';

type Told = {
  readonly didReceiveNetworkResponse: [status: number, headers: Readonly<Record<string, string>> | null];
  readonly didReceiveNetworkIncrementalData: [text: string];
  readonly didCompleteNetworkResponse: [error: string | null];
};

declare module 'react-native' {
  /** What the phones' `XMLHttpRequest` is made of. The library exports it, and leaves it out of its types. */
  export const Networking: {
    addListener<Event extends keyof Told>(
      event: Event,
      listener: (details: readonly [request: number, ...Told[Event]]) => void,
    ): { remove(): void };
    sendRequest(
      method: string,
      trackingName: undefined,
      url: string,
      headers: Readonly<Record<string, string>>,
      body: BodyInit | null | undefined,
      answersWith: 'text',
      comesInParts: boolean,
      timeout: number,
      onStart: (request: number) => void,
      withCookies: boolean,
    ): void;
    abortRequest(request: number): void;
  };
}

/**
 * In characters. The phone hands over some thousand at a time: gone through one by one, they would cost more. So would long
 * parts: engines keep texts of more than 128 kB apart.
 */
const PART = 24_000;

/**
 * Asks for a text, which can be taken while it arrives: all lessons at once are too large for a single one. The phone
 * itself decodes it, also where a letter is cut in two on its way.
 */
export function askForText(url: string, question: Question): Promise<Answer> {
  const { method, headers, body, credentials, signal } = question;
  let request: number | undefined;
  const pieces: string[] = [];
  let length = 0;
  let end: 'complete' | Error | undefined;
  let goOn = () => {};

  const nextPart = async (): Promise<string | undefined> => {
    while (length < PART && !end) {
      await new Promise<void>((resolve) => {
        goOn = resolve;
      });
    }
    if (end instanceof Error) throw end;
    let part = '';
    while (part.length < PART && pieces.length > 0) part += pieces.shift();
    length -= part.length;
    return part || undefined;
  };

  return new Promise((resolve, reject) => {
    const listen = <Event extends keyof Told>(event: Event, hear: (...details: Told[Event]) => void) =>
      Networking.addListener(event, ([id, ...details]) => {
        if (id === request) hear(...details);
      });
    const finish = (how: typeof end) => {
      for (const listener of listeners) listener.remove();
      end = how;
      if (how instanceof Error) reject(how);
      goOn();
    };
    const listeners = [
      listen('didReceiveNetworkResponse', (status, received) => {
        const text = async () => {
          let whole = '';
          for (let part = await nextPart(); part; part = await nextPart()) whole += part;
          return whole;
        };
        const arrayBuffer = async () => new TextEncoder().encode(await text()).buffer;
        const ok = status >= 200 && status < 300;
        resolve({ status, ok, headers: new Headers(received ?? {}), text, arrayBuffer, nextPart });
      }),
      listen('didReceiveNetworkIncrementalData', (piece) => {
        pieces.push(piece);
        length += piece.length;
        if (length >= PART) goOn();
      }),
      listen('didCompleteNetworkResponse', (error) =>
        finish(error ? new Error(`The request has ended: ${error}`) : 'complete'),
      ),
    ];
    signal?.addEventListener('abort', () => {
      if (request !== undefined) Networking.abortRequest(request);
      finish(new Error('The request was given up'));
    });
    const sent: Record<string, string> = {};
    new Headers(headers).forEach((value, name) => {
      sent[name] = value;
    });
    const onStart = (id: number) => {
      request = id;
    };
    const withCookies = credentials !== 'omit';
    Networking.sendRequest(method, undefined, url, sent, body, 'text', true, 0, onStart, withCookies);
  });
}
