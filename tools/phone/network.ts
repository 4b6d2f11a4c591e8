/** The network of a played phone. The address that is built into the app leads to the server of the play. */
import { once } from 'node:events';
import { type IncomingMessage, request } from 'node:http';
import { StringDecoder } from 'node:string_decoder';
import { WebSocket } from 'ws';
import { isIos, play } from './arguments';
import { tellApp } from './bridge';
import { BUILT_IN_SERVER } from './release';

interface Question {
  readonly method?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: string | Buffer;
}

interface Answer {
  readonly status: number | undefined;
  readonly headers: Readonly<Record<string, unknown>>;
  readonly content: Buffer;
}

/**
 * Turns `ws:` into `http:` and `wss:` into `https:` first, so that one comparison serves requests
 * and sockets alike. An address that then doesn't begin with the play's server throws, which keeps
 * the played app off the real network.
 */
function reachable(url: string): string {
  const address = url.replace(/^ws/, 'http').replace(BUILT_IN_SERVER, play.server);
  if (!address.startsWith(play.server)) throw new Error(`The app speaks to ${url}`);
  return address;
}

/**
 * Resolves as soon as the headers are there, with the body still to be read. What `reachable`
 * throws rejects the promise too, since it is called within it.
 */
const open = (url: string, { body, ...question }: Question): Promise<IncomingMessage> =>
  new Promise((resolve, reject) => {
    request(reachable(url), question, resolve).on('error', reject).end(body);
  });

/** The played phone's own client. Node's `fetch` never ends a long answer once the app has put its globals in place. */
export async function ask(url: string, question: Question = {}): Promise<Answer> {
  const answer = await open(url, question);
  const pieces: Buffer[] = [];
  // Listens before waiting for the end, or the pieces would be missed. `once` also rejects if the
  // answer reports an error.
  answer.on('data', (piece) => pieces.push(piece));
  await once(answer, 'end');
  return { status: answer.statusCode, headers: answer.headers, content: Buffer.concat(pieces) };
}

/** Bytes are handed to the app in this form, too. */
type Form = 'text' | 'base64';

/** In bytes: what Android hands over at a time. */
const PIECE = 8192;

/**
 * Tells the app of one request in a fixed order: the response, its data, then the completion. Each
 * event begins with the id, by which the app can tell requests apart that run at the same time.
 */
async function send(
  id: number,
  url: string,
  question: Question,
  form: Form,
  inParts: boolean,
): Promise<void> {
  const tell = (event: string, ...details: unknown[]) => tellApp(event, [id, ...details]);
  const answer = await open(url, question);
  tell('didReceiveNetworkResponse', answer.statusCode, answer.headers, url);
  // A piece may end within a character or within a group of three bytes. The decoder holds such a
  // rest back for the next piece: of 8192 bytes as base64 it writes 8190 and keeps 2, so that no
  // padding lands in the middle.
  const decoder = new StringDecoder(form === 'base64' ? form : 'utf8');
  let whole = '';
  answer.on('data', (bytes: Buffer) => {
    // Bytes that arrive together are cut up: 20000 become pieces of 8192, 8192 and 3616.
    for (let at = 0; at < bytes.length; at += PIECE) {
      const text = decoder.write(bytes.subarray(at, at + PIECE));
      if (inParts) tell('didReceiveNetworkIncrementalData', text, -1, -1);
      else whole += text;
    }
  });
  answer.on('error', ({ message }) => tell('didCompleteNetworkResponse', message, false));
  answer.on('end', () => {
    // The decoder may still hold the last bytes, so its end belongs to the whole.
    if (!inParts) tell('didReceiveNetworkData', whole + decoder.end());
    tell('didCompleteNetworkResponse', null, false);
  });
}

interface Body {
  readonly string?: string;
}
interface IosRequest {
  readonly method: string;
  readonly url: string;
  readonly headers: Record<string, string>;
  readonly data: Body;
  readonly responseType: Form;
  readonly incrementalUpdates: boolean;
}
/**
 * Counts requests on an iPhone only; on Android the app brings its own ids.
 */
let lastRequest = 0;

const sockets = new Map<number, WebSocket>();

/**
 * The app chooses the id, and every event of the socket carries it back. Messages are handed over
 * as text, whatever they were sent as.
 */
function connect(url: string, _protocols: unknown, _options: unknown, id: number): void {
  const socket = new WebSocket(reachable(url));
  sockets.set(id, socket);
  socket.on('open', () => tellApp('websocketOpen', { id, protocol: '' }));
  socket.on('message', (data) => tellApp('websocketMessage', { id, type: 'text', data: String(data) }));
  socket.on('error', ({ message }) => tellApp('websocketFailed', { id, message }));
  socket.on('close', (code, reason) => tellApp('websocketClosed', { id, code, reason: String(reason) }));
}

/**
 * The two platforms call `sendRequest` differently: an iPhone with one object and a callback for
 * the id, Android with single arguments and the headers as pairs.
 */
export const NETWORK_MODULES = {
  Networking: {
    sendRequest: isIos
      ? (
          { method, url, headers, data, responseType, incrementalUpdates }: IosRequest,
          tell: (id: number) => void,
        ) => {
          lastRequest += 1;
          // The app has to know the id before the first event that bears it.
          tell(lastRequest);
          send(lastRequest, url, { method, headers, body: data.string }, responseType, incrementalUpdates);
        }
      : (
          method: string,
          url: string,
          id: number,
          headers: [string, string][],
          data: Body,
          form: Form,
          inParts: boolean,
        ) =>
          send(id, url, { method, headers: Object.fromEntries(headers), body: data.string }, form, inParts),
  },
  WebSocketModule: {
    connect,
    // An id without a socket is passed over in silence.
    send: (text: string, id: number) => sockets.get(id)?.send(text),
    close: (code: number, reason: string, id: number) => sockets.get(id)?.close(code, reason),
  },
};
