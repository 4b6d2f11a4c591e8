/** The network of a played phone. The address that is built into the app leads to the server of the play. */
import { request } from 'node:http';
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

function reachable(url: string): string {
  const address = url.replace(/^ws/, 'http').replace(BUILT_IN_SERVER, play.server);
  if (!address.startsWith(play.server)) throw new Error(`The app speaks to ${url}`);
  return address;
}

/** The played phone's own client. Node's `fetch` never ends a long answer once the app has put its globals in place. */
export const ask = (url: string, { body, ...question }: Question = {}): Promise<Answer> =>
  new Promise((resolve, reject) => {
    const asking = request(reachable(url), question, (answer) => {
      const pieces: Buffer[] = [];
      answer.on('data', (piece) => pieces.push(piece));
      answer.on('error', reject);
      answer.on('end', () =>
        resolve({ status: answer.statusCode, headers: answer.headers, content: Buffer.concat(pieces) }),
      );
    });
    asking.on('error', reject).end(body);
  });

/** Bytes are handed to the app in this form, too. */
type Form = 'text' | 'base64';

async function send(id: number, url: string, question: Question, form: Form): Promise<void> {
  const tell = (event: string, ...details: unknown[]) => tellApp(event, [id, ...details]);
  const answer = await ask(url, question);
  tell('didReceiveNetworkResponse', answer.status, answer.headers, url);
  tell('didReceiveNetworkData', answer.content.toString(form === 'base64' ? form : 'utf8'));
  tell('didCompleteNetworkResponse', null, false);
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
}
let lastRequest = 0;

const sockets = new Map<number, WebSocket>();

function connect(url: string, _protocols: unknown, _options: unknown, id: number): void {
  const socket = new WebSocket(reachable(url));
  sockets.set(id, socket);
  socket.on('open', () => tellApp('websocketOpen', { id, protocol: '' }));
  socket.on('message', (data) => tellApp('websocketMessage', { id, type: 'text', data: String(data) }));
  socket.on('error', ({ message }) => tellApp('websocketFailed', { id, message }));
  socket.on('close', (code, reason) => tellApp('websocketClosed', { id, code, reason: String(reason) }));
}

export const NETWORK_MODULES = {
  Networking: {
    sendRequest: isIos
      ? ({ method, url, headers, data, responseType }: IosRequest, tell: (id: number) => void) => {
          lastRequest += 1;
          tell(lastRequest);
          send(lastRequest, url, { method, headers, body: data.string }, responseType);
        }
      : (method: string, url: string, id: number, headers: [string, string][], data: Body, form: Form) =>
          send(id, url, { method, headers: Object.fromEntries(headers), body: data.string }, form),
  },
  WebSocketModule: {
    connect,
    send: (text: string, id: number) => sockets.get(id)?.send(text),
    close: (code: number, reason: string, id: number) => sockets.get(id)?.close(code, reason),
  },
};
