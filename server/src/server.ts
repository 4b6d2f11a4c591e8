import { existsSync } from 'node:fs';
import type { Server as HttpServer } from 'node:http';
import { fileURLToPath } from 'node:url';
import serveFiles from '@fastify/static';
import fastify, { type FastifyReply, type FastifyRequest } from 'fastify';
import { Server as SocketServer } from 'socket.io';
import { forward, forwardSockets } from './bundler';
import { sampleContent } from './content/sample';
import type { Content } from './content/types';
import { docsReader } from './docsReader';
import { serveFilePicker } from './filePicker';
import { serveLiveRooms } from './live/rooms';
import { readMultipart } from './multipart';
import { packageArchive } from './packages';
import { partnerPages } from './partner';
import {
  type Disturbance,
  Disturbances,
  matcher,
  type ReceivedRequest,
  type RequestPattern,
} from './requests';
import { type RawCall, Refusal, type Route, WrongRequest } from './route';
import { families } from './routes/families';
import { mergePage } from './routes/merge';
import { signOnPages } from './signOn';
import { createState, type LearningState, type Mail } from './state';
import { serveUploads, uploadComplaint } from './uploads';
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
  readonly close: () => Promise<void>;
};

const api = (version = 1) => `/api/v${version}`;
const MEDIA = fileURLToPath(new URL('./content/media', import.meta.url));

const isolation = {
  // The browser's SQLite shares memory between page and worker.
  'Cross-Origin-Opener-Policy': 'same-origin',
  'Cross-Origin-Embedder-Policy': 'credentialless',
  'Cross-Origin-Resource-Policy': 'cross-origin',
};

/** `{user}/tips` is reached as `/user/tips`, and as `/preview/tips` by an author trying a lesson. */
function pathsOf({ path }: Route): readonly string[] {
  const word = /^\{(\w+)\}/.exec(path);
  if (!word) return [path];
  const rest = path.slice(word[0].length);
  return [`/${word[1]}${rest}`, `/preview${rest}`];
}

function checkHeaders(request: FastifyRequest, route: Route): void {
  const { headers } = request;
  const missing = [
    'accept-language',
    'x-kavrimo-application',
    'x-kavrimo-application-version',
    'x-kavrimo-application-flavour',
  ].filter((name) => !headers[name]);
  if (missing.length > 0) throw new WrongRequest(`missing header: ${missing.join(', ')}`);
  if (!headers.accept?.includes('application/json')) throw new WrongRequest('accept is not application/json');
  // Whether a body may be missing is for the route to say.
  if (request.body === undefined) return;
  const type = headers['content-type'] ?? '';
  const wanted = {
    none: '',
    json: 'application/json',
    form: 'application/x-www-form-urlencoded',
    multipart: 'multipart/form-data',
  }[route.body];
  if (wanted && !type.startsWith(wanted)) throw new WrongRequest(`content-type "${type}" is not ${wanted}`);
}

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

  const originOf = (request: FastifyRequest) => `${request.protocol}://${request.host}`;

  const note = (request: FastifyRequest, accountId?: string): ReceivedRequest => {
    const entry: ReceivedRequest = {
      method: request.method,
      path: (request.url.split('?')[0] ?? '').replace(/^\/api\/v\d/, ''),
      query: { ...(request.query ?? {}) },
      headers: request.headers,
      body: request.body,
      accountId,
      status: 200,
    };
    requests.push(entry);
    return entry;
  };

  const send = (
    request: FastifyRequest,
    reply: FastifyReply,
    entry: ReceivedRequest,
    status: number,
    answer: unknown,
  ) => {
    entry.status = status;
    // Links into the sample's media are written without an address.
    const text = JSON.stringify(answer ?? {}).replaceAll('{media}', `${originOf(request)}/media`);
    // A browser silently repeats a request that fails on a connection used before.
    return reply.code(status).header('connection', 'close').type('application/json').send(text);
  };

  const fail = (request: FastifyRequest, reply: FastifyReply, entry: ReceivedRequest, error: unknown) => {
    if (error instanceof WrongRequest) {
      entry.complaint = error.complaint;
      options.onComplaint?.(entry);
    }
    if (error instanceof Refusal) return send(request, reply, entry, error.status, error.answer);
    entry.complaint = error instanceof Error ? (error.stack ?? error.message) : String(error);
    options.onComplaint?.(entry);
    return send(request, reply, entry, 500, {});
  };

  const lose = (request: FastifyRequest, reply: FastifyReply, entry: ReceivedRequest) => {
    entry.status = 'lost';
    reply.hijack();
    request.raw.socket.destroy();
  };

  const sendInstead = (
    reply: FastifyReply,
    entry: ReceivedRequest,
    { status, text, type = 'application/json' }: Extract<Disturbance, { kind: 'answer' }>,
  ) => {
    entry.status = status;
    // Past the library, which would take the type off an answer without content.
    reply.hijack();
    const length = status === 204 ? {} : { 'Content-Length': Buffer.byteLength(text) };
    reply.raw.writeHead(status, { 'Content-Type': type, Connection: 'close', ...length }).end(text);
  };

  const answerBy = (route: Route) => async (request: FastifyRequest, reply: FastifyReply) => {
    const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
    const account = token ? state.sessions.get(token) : undefined;
    const entry = note(request, account?._id);
    try {
      checkHeaders(request, route);
      if (!route.open && !token) throw new WrongRequest('missing header: authorization', 401);
      const call: RawCall = {
        state,
        account,
        params: request.params as Readonly<Record<string, string>>,
        query: { ...(request.query as object) },
        body: request.body ?? undefined,
        origin: originOf(request),
      };
      const disturbance = disturbances.take(entry.method, entry.path);
      if (disturbance?.kind === 'refuse') throw new Refusal(disturbance.status, disturbance.answer);
      if (disturbance?.kind === 'lose' && disturbance.when === 'before') return lose(request, reply, entry);
      if (disturbance?.kind === 'delay') await disturbance.until;
      if (disturbance?.kind === 'twice') await route.run(structuredCloneOfBody(call));
      const answer = await route.run(call);
      if (disturbance?.kind === 'lose') return lose(request, reply, entry);
      if (disturbance?.kind === 'answer') return sendInstead(reply, entry, disturbance);
      return send(request, reply, entry, 200, answer);
    } catch (error) {
      return fail(request, reply, entry, error);
    }
  };

  for (const route of families.flat()) {
    for (const path of pathsOf(route)) {
      app.route({ method: route.method, url: `${api(route.version)}${path}`, handler: answerBy(route) });
    }
  }

  app.addHook('onRequest', async (request, reply) => {
    if (!/^\/(media|uploads)\//.test(request.url)) return;
    const entry = note(request);
    reply.raw.once('finish', () => {
      entry.status = reply.statusCode;
    });
    const complaint = uploadComplaint(request);
    if (complaint) return fail(request, reply, entry, new WrongRequest(complaint, 403));
    const disturbance = disturbances.take(entry.method, entry.path);
    if (disturbance?.kind === 'delay') await disturbance.until;
    if (disturbance?.kind === 'refuse') {
      return fail(request, reply, entry, new Refusal(disturbance.status, disturbance.answer));
    }
    if (disturbance?.kind === 'answer') return sendInstead(reply, entry, disturbance);
    if (disturbance?.kind !== 'lose') return;
    if (disturbance.when === 'before' || request.method === 'PUT') return lose(request, reply, entry);
    // The file has begun to arrive.
    entry.status = 'lost';
    reply.hijack();
    reply.raw.writeHead(200, { 'Content-Length': 1000 });
    reply.raw.write('cut', () => request.raw.socket.destroy());
  });
  serveFilePicker(app, state);
  serveUploads(app, state);
  app.get<{ Params: { name: string } }>('/media/packages/:name.zip', (request, reply) => {
    const archive = packageArchive(request.params.name);
    return archive ? reply.type('application/zip').send(Buffer.from(archive)) : reply.callNotFound();
  });
  videoHosts(app, state);
  signOnPages(app, state);
  mergePage(app, state);
  partnerPages(app, state);
  docsReader(app, state, `${api()}/user/docs-reader`);
  app.register(serveFiles, { root: MEDIA, prefix: '/media/' });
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
    return fail(request, reply, note(request), new WrongRequest('unknown path', 404));
  });
  app.setErrorHandler((error, request, reply) =>
    fail(
      request,
      reply,
      note(request),
      new WrongRequest(error instanceof Error ? error.message : String(error)),
    ),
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
    close: async () => {
      await sockets.close();
      await app.close();
    },
  };
}

/** A handler may keep or change what it is given. */
const structuredCloneOfBody = (call: RawCall): RawCall => ({ ...call, body: structuredClone(call.body) });
