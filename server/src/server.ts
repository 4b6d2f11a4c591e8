import { existsSync } from 'node:fs';
import type { Server as HttpServer } from 'node:http';
import serveFiles from '@fastify/static';
import fastify from 'fastify';
import { Server as SocketServer } from 'socket.io';
import { api, serveApi } from './api';
import { forward, forwardSockets } from './bundler';
import { sampleContent } from './content/sample';
import type { Content } from './content/types';
import { docsReader } from './docsReader';
import { Exchange, type Receive } from './exchange';
import { serveFilePicker } from './filePicker';
import { serveLiveRooms } from './live/rooms';
import { serveMedia } from './media';
import { readMultipart } from './multipart';
import { partnerPages } from './partner';
import {
  type Disturbance,
  Disturbances,
  type Disturber,
  matcher,
  type ReceivedRequest,
  type RequestPattern,
} from './requests';
import { WrongRequest } from './route';
import { mergePage } from './routes/merge';
import { signOnPages } from './signOn';
import { createState, type LearningState, type Mail } from './state';
import { serveUploads } from './uploads';
import { videoHosts } from './videoHosts';

export type ServerOptions = {
  /** 0, the default, takes any free port. */
  readonly port?: number;
  /** Loopback unless a phone has to reach the server. */
  readonly host?: string;
  /** The server keeps its own copy. */
  readonly content?: Content;
  /** Folder of the app's exported browser bundle, served beside the API. */
  readonly bundle?: string;
  /** Address of a development bundler, which then serves the app in place of a folder. */
  readonly bundler?: string;
  /** Told of every request that the app should not have sent. */
  readonly onComplaint?: (request: ReceivedRequest) => void;
  /** Told in place of sending it. */
  readonly onMail?: (mail: Mail) => void;
};

export type LearningServer = {
  readonly url: string;
  readonly state: LearningState;
  readonly sockets: SocketServer;
  /** Every request since the start, the oldest first. */
  readonly requests: readonly ReceivedRequest[];
  readonly received: (pattern: RequestPattern) => readonly ReceivedRequest[];
  /** Requests with an unknown path, a missing header or a wrong body. */
  readonly complaints: () => readonly ReceivedRequest[];
  readonly disturb: (pattern: RequestPattern, disturbance: Disturbance, times?: number) => () => void;
  /** From now on this decides about every request. */
  readonly disturbBy: (disturber: Disturber) => void;
  readonly close: () => Promise<void>;
};

const isolation = {
  // The browser's SQLite shares memory between page and worker.
  'Cross-Origin-Opener-Policy': 'same-origin',
  'Cross-Origin-Embedder-Policy': 'credentialless',
  'Cross-Origin-Resource-Policy': 'cross-origin',
};

/** Starts a learning server of its own: a test starts one in its own process and looks into it. */
export async function startServer(options: ServerOptions = {}): Promise<LearningServer> {
  const state = createState(options.content ?? sampleContent(), options.onMail);
  const requests: ReceivedRequest[] = [];
  const disturbances = new Disturbances();
  const app = fastify<HttpServer>({
    bodyLimit: 200 * 1024 * 1024,
    forceCloseConnections: true,
    // A picture is named by its whole address.
    routerOptions: { maxParamLength: 2000 },
  });

  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (_request, text, done) => {
      done(null, Object.fromEntries(new URLSearchParams(text.toString())));
    },
  );

  app.addContentTypeParser('multipart/form-data', { parseAs: 'buffer' }, readMultipart);

  // The development bundle comes from another port of this machine.
  app.addHook('onRequest', async (request, reply) => {
    reply.headers({ ...isolation, 'Access-Control-Allow-Origin': request.headers.origin ?? '*' });
    if (request.method !== 'OPTIONS') return;
    reply.headers({
      'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE',
      'Access-Control-Allow-Headers': request.headers['access-control-request-headers'] ?? '',
      'Access-Control-Max-Age': '600',
    });
    return reply.code(204).send();
  });

  const receive: Receive = (request, reply, accountId) => {
    const exchange = new Exchange(request, reply, accountId, options.onComplaint);
    requests.push(exchange.entry);
    return exchange;
  };
  serveApi(app, state, disturbances, receive);
  serveMedia(app, disturbances, receive);
  serveFilePicker(app, state);
  serveUploads(app, state);
  videoHosts(app, state);
  signOnPages(app, state);
  mergePage(app, state);
  partnerPages(app, state);
  docsReader(app, state, `${api()}/user/docs-reader`);
  if (options.bundle && existsSync(options.bundle)) {
    app.register(serveFiles, { root: options.bundle, prefix: '/', decorateReply: false, wildcard: false });
  }

  const bundler = options.bundler ? new URL(options.bundler) : undefined;
  if (bundler) forwardSockets(bundler, app);

  app.setNotFoundHandler((request, reply) => {
    const isOurs = /^\/(api|media)\//.test(request.url);
    if (bundler && !isOurs) return forward(bundler, request, reply, isolation);
    const isPage = request.method === 'GET' && !isOurs && !/^[^?]*\.\w+($|\?)/.test(request.url);
    if (isPage && options.bundle) return reply.sendFile('index.html', options.bundle);
    return receive(request, reply).fail(new WrongRequest('unknown path', 404));
  });
  app.setErrorHandler((error, request, reply) =>
    receive(request, reply).fail(new WrongRequest(error instanceof Error ? error.message : String(error))),
  );

  const sockets = new SocketServer(app.server, { cors: { origin: true }, destroyUpgrade: false });
  serveLiveRooms(sockets, state);
  const url = await app.listen({ port: options.port ?? 0, host: options.host ?? '127.0.0.1' });

  return {
    url,
    state,
    sockets,
    requests,
    received: (pattern) => {
      const matches = matcher(pattern);
      return requests.filter((request) => matches(request.method, request.path));
    },
    complaints: () => requests.filter((request) => request.complaint !== undefined),
    disturb: (pattern, disturbance, times) => disturbances.add(pattern, disturbance, times),
    disturbBy: (disturber) => {
      disturbances.disturber = disturber;
    },
    close: async () => {
      const closed = sockets.close();
      // It would wait for a download that the app has ended early.
      app.server.closeAllConnections();
      await closed;
      await app.close();
    },
  };
}
